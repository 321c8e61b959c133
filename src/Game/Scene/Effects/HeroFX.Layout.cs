namespace Vorniks;

partial class HeroFX
{
    /// <summary>A sight locks on in front of the hero's eye, and its beam finds the monster.</summary>
    public static SceneObject Focus(out HeroFX effect)
    {
        var sight = Sprites.Sized("effects/focus_ring", 2.4f).Held(.35f);
        var mark = Sprites.Sized("effects/focus_ring", 2).Held(6.2f, -.2f);
        sight.AddComponent<EffectRotate>();
        mark.AddComponent(new EffectRotate { speed = 2.5f });
        var beam = new SceneObject
        {
            LocalPosition = sight.LocalPosition, Rotation = -2,
            Children =
            [
                Sprites.Sized("effects/glow", new Vector2(7, .5f)).Tinted(Theme.Fury).Held(2.9f),
                Sprites.Glow(Colour.White, new(7, .14f)).Held(2.9f),
            ],
        };
        var pings = new Particles("effects/ring")
        {
            LocalPosition = mark.LocalPosition, Rate = 1.4f, Life = .6f, Size = 210, Colours = [Theme.Fury],
            SizeOverLife = [(0, 2.4f), (1, .8f, Ease.OutCubic)], OpacityOverLife = [(0, 0), (.4f, 1), (1, 0)],
        };
        return Made(out effect, [beam, pings, mark, sight],
            Animate.Scale(sight, (0, 3), (.25f, 1, Ease.OutBack)),
            Animate.ScaleX(beam, (.15f, 0), (.3f, 1)),
            Animate.Scale(mark, (.28f, 0), (.5f, 1, Ease.OutBack)));
    }

    /// <summary>The hero stands in angry flames.</summary>
    public static SceneObject Rage(out HeroFX effect)
    {
        var heat = Sprites.Glow(Theme.Fury, new(8, 10)).Held(0, 2.6f);
        var flames = new Particles("effects/rage_flame")
        {
            LocalPosition = new(0, 1.4f), Rate = 26, Bursts = [(0, 12)], Area = new(440, 200), Angle = (76, 104), Speed = (480, 860),
            Life = (.6f, .9f), Size = (220, 340), Tilt = (-12, 12), OpacityOverLife = [(0, 1)],
            SizeOverLife = [(0, .3f), (.25f, 1, Ease.OutQuad), (1, .1f, Ease.InQuad)],
        };
        return Made(out effect, [heat, flames], Animate.Scale(heat, (0, 0), (.12f, 1.4f, Ease.OutQuad), (.5f, 1)));
    }

    /// <summary>A bubble wobbles into shape around the hero, and bends inwards when it stops a blow.</summary>
    public static SceneObject Shield(out HeroFX effect)
    {
        var bubble = Sprites.Sized("effects/shield_bubble", 6.6f).Tinted(Colour.White with { A = .7f }).Held(.4f, .5f);
        var glints = new Particles("effects/spark")
        {
            LocalPosition = bubble.LocalPosition, Rate = 6, Radius = 300, Life = .5f, Size = (70, 120), Spin = 120,
            SizeOverLife = [(0, 0), (.4f, 1), (1, 0)],
        };
        var wave = Sprites.Sized("effects/ring", 3).Tinted(Theme.Neon).Held(3, .6f);
        wave.Opacity = 0;
        var made = Made(out effect, [bubble, glints, wave],
            Animate.ScaleX(bubble, (0, .1f), (.6f, 1, Ease.OutElastic)),
            Animate.ScaleY(bubble, (0, .1f), (.05f, .1f), (.7f, 1, Ease.OutElastic)));
        made.AddComponent(effect.dent = new ClipPlayer(new Clip(Clip, .5f)
        {
            Curves =
            [
                Animate.ScaleX(bubble, (0, 1), (.05f, .84f, Ease.OutQuad), (.1f, .84f), (.5f, 1, Ease.OutElastic)),
                Animate.ScaleY(bubble, (0, 1), (.05f, 1.08f, Ease.OutQuad), (.1f, 1.08f), (.5f, 1, Ease.OutElastic)),
                Animate.Scale(wave, (0, .4f), (.25f, 1.3f, Ease.OutCubic)), Animate.Opacity(wave, (0, 1), (.25f, 0)),
            ],
        }));
        return made;
    }

    /// <summary>Green light, and hearts that rise from it.</summary>
    public static SceneObject Heal(out HeroFX effect)
    {
        var light = Sprites.Glow(Theme.Good, new(6.5f, 8)).Held();
        var hearts = new Particles("effects/heal_cross", "effects/heart")
        {
            LocalPosition = new(0, -.8f), Rate = 20, Duration = .6f, Bursts = [(0, 5)], Area = new(560, 160), Angle = (70, 110),
            Speed = (450, 850), Life = (.6f, .8f), Size = (80, 130), Tilt = (-20, 20), SizeOverLife = [(0, 0), (.3f, 1, Ease.OutBack)],
        };
        var made = Made(out effect, [light, hearts], Animate.Opacity(light, (0, 0), (.12f, .35f), (1, 0)));
        effect.duration = 1.4f;
        return made;
    }

    /// <summary>The minion hovers in a ball of lightning.</summary>
    public static SceneObject Overdrive(out HeroFX effect)
    {
        var charge = Sprites.Glow(Theme.Neon, new(5)).Held();
        var pulses = new Particles("effects/ring")
        {
            Rate = 3, Bursts = [(0, 1)], Life = .45f, Size = 420, Colours = [Theme.Neon], SizeOverLife = [(0, .3f), (1, 1, Ease.OutCubic)],
        };
        var arcs = new Particles("effects/lightning")
        {
            Rate = 30, Bursts = [(0, 10)], Radius = 120, Speed = (200, 450), Life = (.12f, .22f), Size = (110, 170),
            FacesFlight = true, Tilt = 90,
        };
        return Made(out effect, [charge, pulses, arcs], Animate.Scale(charge, (0, 2), (.3f, 1, Ease.OutQuad)));
    }

    static SceneObject Made(out HeroFX effect, SceneObject[] parts, params ClipCurve[] entrance)
    {
        effect = new() { animator = new ClipPlayer(new Clip(Clip, 1) { Curves = entrance }) };
        return new("HeroFX") { Active = false, Children = parts, Components = [effect, effect.animator] };
    }
}
