namespace Vorniks;

/// <summary>
/// Shows an evolution: the chamber, camera, light and sound, timed to the elder's animation. It covers the whole game, and borrows the hero
/// and the elder from the battle until it ends.
/// </summary>
sealed class EvolutionCeremony : TapArea
{
    // Seconds into the animation: the machine lands, begins to spin, stops, and lets the hero out.
    const float Landing = 2, Spin = 2.6f, Stop = 4.5f, Release = 4.9f, Length = 6;
    const float BarHeight = 230;

    readonly SceneObject actors, home;
    readonly int homeIndex;
    readonly Action leaving;
    readonly PlaceView chamber = new(Theme.Chamber) { Pivot = new(.45f, .24f) };
    readonly Block dusk = new(Theme.Ink) { Width = 2 * Camera.Width, Height = 2 * Camera.Height }, flash = new(Colour.White);
    readonly Block upperBar = new(Theme.Ink) { Anchor = Anchor.AcrossTop, Height = BarHeight };
    readonly Block lowerBar = new(Theme.Ink) { Anchor = Anchor.AcrossBottom, Height = BarHeight };
    readonly RewardBurst halo = new(900) { Active = false };
    readonly Particles gathering, dust, confetti;

    /// <param name="actors">The battle's layer that holds the hero and the elder.</param>
    /// <param name="leaving">Called when the player closes or minimises the game, just before it is saved.</param>
    public EvolutionCeremony(SceneObject actors, Action leaving) : base("EvolutionCeremony")
    {
        this.actors = actors;
        this.leaving = leaving;
        home = actors.Parent!;
        homeIndex = actors.SiblingIndex;
        chamber.Layer("actor_1")?.Active = false;
        gathering = new("effects/spark", "effects/star")
        {
            Active = false, Rate = 70, Duration = Stop - Spin, Radius = (700, 1000), Speed = (-1500, -1200), Life = .5f, Size = (30, 76),
            Spin = (-400, 400), Colours = [Theme.Neon, Theme.Legendary, Colour.White], OpacityOverLife = [(0, 0), (.3f, 1)],
        };
        dust = new("effects/smoke")
        {
            Area = new(420, 20), Speed = (200, 700), Angle = (0, 180), Drag = 4, Life = (.45f, .8f), Size = (90, 190),
            SizeOverLife = [(0, .6f), (.3f, 1), (1, 0, Ease.InQuad)],
        };
        confetti = new("effects/star", "effects/spark")
        {
            Radius = 120, Speed = (900, 2800), Drag = 2.5f, Gravity = new(0, -900), Life = (.9f, 1.4f),
            Size = (40, 110), Spin = (-400, 400),
        };
        foreach (var part in (SceneObject[])[chamber, upperBar, lowerBar, flash]) Add(part);
        AddComponent(new ClipPlayer(Timeline()) { Default = "play" });
    }

    /// <summary>Returns the actors to the battle, and removes the ceremony.</summary>
    public void End()
    {
        actors.SetParent(home);
        actors.SiblingIndex = homeIndex;
        Destroy();
    }

    protected override void OnCreated()
    {
        var feet = chamber.OnStage(420, 1730);
        var heart = feet + new Vector2(0, 230);
        var scale = Camera.PixelsPerUnit * 1.2f / SpineGraphicalObject.StageScale;
        var heroSpot = Game.prestigeCharacter.GraphicalObject!.Object.LocalPosition;
        chamber.Stage.Add(dusk);
        chamber.Stage.Add(Spot(heart, halo, gathering));
        actors.SetParent(chamber.Stage.Add(new SceneObject("Actors") { Scale = new(scale), LocalPosition = feet - heroSpot * scale }));
        chamber.Stage.Add(Spot(feet, dust));
        chamber.Stage.Add(Spot(heart, confetti));

        Observe("applicationPause", leaving);
        Observe("applicationQuit", leaving);
    }

    // Puts the effects into a widget: only then are their particles measured in pixels.
    static Widget Spot(Vector2 place, params SceneObject[] effects) => new() { Width = 0, Height = 0, Offset = place, Children = effects };

    Clip Timeline() => new("play", Length)
    {
        Curves =
        [
            Animate.Opacity(flash, (0, 1), (.35f, 0), (Release - .06f, 0), (Release, .9f), (Release + .35f, 0),
                (Length - .25f, 0), (Length, 1)),
            Animate.Y(upperBar, (0, BarHeight), (.6f, 0, Ease.OutCubic)),
            Animate.Y(lowerBar, (0, -BarHeight), (.6f, 0, Ease.OutCubic)),
            Animate.Opacity(dusk, (Spin, 0), (Stop, .7f), (Release, .8f), (Release + .5f, .3f)),
            Animate.Scale(chamber, (0, 1.03f), (Landing, 1.1f, Ease.InOutSine), (Stop, 1.28f, Ease.InOutSine), (Release, 1.32f),
                (Release + .4f, 1.08f, Ease.OutCubic), (Length, 1.12f)),
            Shake,
        ],
        Events =
        [
            (.02f, Sound.PlayEvolutionEnterSound),
            (Landing, Land),
            (Spin, StartSpinning),
            (Release, LetOut),
        ],
    };

    // A jolt at the landing and at the release, and between them a rumble that grows with the spin.
    void Shake(float time)
    {
        var rumble = time is > Spin and < Stop ? 9 * (time - Spin) / (Stop - Spin) : 0;
        var far = rumble + Jolt(time - Landing) + Jolt(time - Release);
        chamber.Offset = new Vector2(MathF.Sin(time * 83), MathF.Cos(time * 67)) * far;

        static float Jolt(float age) => age is >= 0 and < .35f ? 24 * (1 - age / .35f) : 0;
    }

    void Land()
    {
        dust.Burst(16);
        Sound.PlayEvolutionLandSound();
    }

    void StartSpinning()
    {
        gathering.Active = true;
        Sound.PlayEvolutionSpinSound();
    }

    void LetOut()
    {
        halo.Active = true;
        dust.Burst(12);
        confetti.Burst(60);
        Sound.PlayEvolutionFanfareSound();
    }
}
