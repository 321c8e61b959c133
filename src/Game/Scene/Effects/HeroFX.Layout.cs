namespace Vorniks;

partial class HeroFX
{
    /// <summary>A sight locks on before his eye.</summary>
    public static SceneObject Focus(out HeroFX effect)
    {
        var sight = Sprites.Sized("effects/focus_ring", 2.1f).Held(.35f);
        sight.AddComponent<EffectRotate>();
        var pings = new Particles("effects/ring")
        {
            LocalPosition = new(.35f, 0), Rate = 1.4f, Bursts = [(0, 1)], Life = .6f, Size = 210, Colours = [Theme.Neon],
            SizeOverLife = [(0, 2.6f), (1, .8f, Ease.OutCubic)], OpacityOverLife = [(0, 0), (.4f, .8f), (1, 0)],
        };
        return Made(out effect, [pings, sight], Animate.Scale(sight, (0, 4), (.3f, 1, Ease.OutBack)), Animate.Opacity(sight, (0, 0), (.15f, 1)));
    }

    /// <summary>He stands in angry flames.</summary>
    public static SceneObject Rage(out HeroFX effect)
    {
        var heat = Sprites.Glow(Theme.Fury, new(8, 10)).Held(0, 2.6f);
        var flames = new Particles("effects/rage_flame")
        {
            LocalPosition = new(0, 1.4f), Rate = 24, Bursts = [(0, 10)], Area = new(380, 160), Angle = (78, 102), Speed = (380, 720),
            Life = (.55f, .8f), Size = (170, 270), Tilt = (-12, 12), SizeOverLife = [(0, .3f), (.25f, 1, Ease.OutQuad), (1, .1f, Ease.InQuad)],
            OpacityOverLife = [(0, 1)],
        };
        return Made(out effect, [heat, flames], Animate.Scale(heat, (0, 0), (.12f, 1.4f, Ease.OutQuad), (.5f, 1)));
    }

    /// <summary>A bubble wobbles into shape.</summary>
    public static SceneObject Shield(out HeroFX effect)
    {
        var bubble = Sprites.Sized("effects/shield_bubble", 6.6f).Tinted(Colour.White with { A = .7f }).Held(.4f, .5f);
        var glints = new Particles("effects/spark")
        {
            LocalPosition = bubble.LocalPosition, Rate = 6, Radius = 300, Life = .5f, Size = (70, 120), Spin = 120,
            SizeOverLife = [(0, 0), (.4f, 1), (1, 0)],
        };
        return Made(out effect, [bubble, glints],
            Animate.ScaleX(bubble, (0, .1f), (.6f, 1, Ease.OutElastic)), Animate.ScaleY(bubble, (0, .1f), (.05f, .1f), (.7f, 1, Ease.OutElastic)));
    }

    /// <summary>Green light, and hearts that rise from it.</summary>
    public static SceneObject Heal(out HeroFX effect)
    {
        var light = Sprites.Glow(Theme.Good, new(6.5f, 8)).Held();
        var hearts = new Particles("effects/heal_cross", "effects/heart")
        {
            LocalPosition = new(0, -.8f), Rate = 20, Duration = .6f, Bursts = [(0, 5)], Area = new(380, 220), Angle = 90, Speed = (300, 620),
            Life = (.6f, .8f), Size = (80, 130), Tilt = (-20, 20), SizeOverLife = [(0, 0), (.3f, 1, Ease.OutBack)],
        };
        var made = Made(out effect, [light, hearts], Animate.Opacity(light, (0, 0), (.12f, .7f), (1, 0)));
        effect.duration = 1.4f;
        return made;
    }

    /// <summary>The gun crackles and smokes.</summary>
    public static SceneObject Overdrive(out HeroFX effect)
    {
        var charge = Sprites.Glow(Theme.Neon with { A = .5f }, new(5, 3.4f)).Held(1.1f);
        var steam = new Particles("effects/smoke")
        {
            LocalPosition = new(1, .4f), Rate = 7, Area = new(200, 20), Angle = (100, 130), Speed = (200, 340), Life = .6f, Size = (60, 100),
            SizeOverLife = [(0, .3f), (1, 1.2f)], OpacityOverLife = [(0, .8f), (1, 0)],
        };
        var arcs = new Particles("effects/lightning")
        {
            LocalPosition = new(1.1f, 0), Rate = 24, Bursts = [(0, 8)], Area = new(220, 0), Radius = 70, Speed = (200, 500), Life = (.1f, .2f),
            Size = (100, 170), FacesFlight = true, Tilt = 90,
        };
        return Made(out effect, [charge, steam, arcs], Animate.Scale(charge, (0, 2), (.3f, 1, Ease.OutQuad)));
    }

    static SceneObject Made(out HeroFX effect, SceneObject[] parts, params ClipCurve[] entrance)
    {
        effect = new() { animator = new ClipPlayer(new Clip(Clip, 1) { Curves = entrance }) };
        return new("HeroFX") { Active = false, Children = parts, Components = [effect, effect.animator] };
    }
}
