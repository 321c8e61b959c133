namespace Vorniks.Engine;

/// <summary>
/// Sparks, smoke, confetti. It starts when its object is shown and is empty once that is hidden. Lengths are canvas pixels, both
/// in the world and as the child of a widget; angles are degrees anticlockwise from the right.
/// </summary>
public sealed partial class Particles(params Sprite?[] sprites) : SceneObject
{
    List<Particle>? particles;
    double startedAt;
    double owed;
    double burstUntil;

    /// <summary>New particles in a second.</summary>
    public float Rate { get; set; }

    /// <summary>For how many seconds after the start the rate holds.</summary>
    public float Duration { get; set; } = float.PositiveInfinity;

    /// <summary>So many at once, so many seconds after the start.</summary>
    public (float Time, int Count)[] Bursts { get; set; } = [];

    /// <summary>No more than so many live at once.</summary>
    public int Limit { get; set; } = 256;

    /// <summary>The size of the rectangle round the object in which they are born.</summary>
    public Vector2 Area { get; set; }

    /// <summary>How far along its direction a particle is born. With a negative speed, they gather from a ring.</summary>
    public Spread Radius { get; set; }

    public Spread Life { get; set; } = 1;
    public Spread Speed { get; set; }
    public Spread Angle { get; set; } = (0, 360);

    /// <summary>The width of its picture.</summary>
    public Spread Size { get; set; } = 32;

    /// <summary>How it is turned at birth.</summary>
    public Spread Tilt { get; set; }

    /// <summary>Degrees in a second.</summary>
    public Spread Spin { get; set; }

    /// <summary>Each particle gets one of them.</summary>
    public Colour[] Colours { get; set; } = [Colour.White];

    /// <summary>They stay where they were born when the object moves on, as a trail does.</summary>
    public bool Trails { get; set; }

    public int Count => particles?.Count ?? 0;

    protected override bool IsForShow => true;

    static ParticleLists Lists => Shared.Made<ParticleLists>();

    /// <summary>Does nothing while it is hidden.</summary>
    public void Burst(int count)
    {
        if (!IsRunning || World.Current.IsUnseen) return;
        for (var left = Math.Min(count, Limit - Count); left > 0; left--) (particles ??= Lists.Lend()).Add(Bear());
    }

    /// <summary>Starts over, as if it had just been shown; the particles that live go on.</summary>
    public void Play()
    {
        startedAt = Time.Now;
        owed = 0;
        burstUntil = float.NegativeInfinity;
    }

    protected override void OnCreated() => _ = Lists;
    protected override void OnEnabled() => Play();

    protected override void OnDisabled() => GiveListBack();

    protected override void OnLateFrame(float seconds)
    {
        if (seconds <= 0) return;
        particles?.RemoveAll(static particle => particle.Age + Mover.Slack >= particle.Life);
        if (Count == 0) GiveListBack();
        var age = Time.Now - startedAt + Mover.Slack;
        foreach (var (time, count) in Bursts)
            if (time > burstUntil && time <= age) Burst(count);
        burstUntil = age;

        owed += Rate * Math.Clamp(Duration - (age - seconds), 0, seconds);
        var due = (int)(owed + .01);
        owed -= due;
        Burst(due);
    }

    void GiveListBack()
    {
        if (particles != null) Lists.TakeBack(particles);
        particles = null;
    }

    Particle Bear()
    {
        var (sin, cos) = float.SinCos(float.DegreesToRadians(Angle.Draw()));
        var direction = new Vector2(cos, sin);
        var looks = Chance.Looks;
        var place = Area * new Vector2(looks.Value - .5f, looks.Value - .5f) + direction * Radius.Draw();
        return new(
            sprites.Length == 0 ? null : looks.Pick(sprites), looks.Pick(Colours), Time.Now, Life.Draw(), Trails ? Position : null,
            place, direction * Speed.Draw(), Size.Draw(), Tilt.Draw(), Spin.Draw());
    }

    /// <summary>Only its birth is kept. The rest follows from its age when it is drawn, so a game without a window moves none.</summary>
    /// <param name="Origin">Where the emitter stood in the world, if the particle stays behind.</param>
    internal readonly record struct Particle(
        Sprite? Sprite, Colour Colour, double Birth, float Life, Vector2? Origin,
        Vector2 Place, Vector2 Velocity, float Size, float Tilt, float Spin)
    {
        public float Age => (float)(Time.Now - Birth);
    }
}
