namespace Vorniks.Engine;

/// <summary>
/// Emits sparks, smoke or confetti. It starts whenever it is shown, and loses its particles when it is hidden. Lengths are in canvas
/// pixels, both in the world and as the child of a widget; angles are in degrees, anticlockwise from the right.
/// </summary>
public sealed partial class Particles(params Sprite?[] sprites) : SceneObject
{
    List<Particle>? particles;
    double startedAt;
    double owed;
    double burstUntil;

    /// <summary>New particles per second.</summary>
    public float Rate { get; set; }

    /// <summary>How long particles appear at this <see cref="Rate"/>, in seconds from the start.</summary>
    public float Duration { get; set; } = float.PositiveInfinity;

    /// <summary>Groups of particles that appear all at once, each at its time in seconds after the start.</summary>
    public (float Time, int Count)[] Bursts { get; set; } = [];

    /// <summary>The largest number of particles that may exist at once.</summary>
    public int Limit { get; set; } = 256;

    /// <summary>The size of the rectangle, centred on the object, in which particles appear.</summary>
    public Vector2 Area { get; set; }

    /// <summary>
    /// How far a particle is moved in the direction of its <see cref="Angle"/> when it appears. With a negative speed, particles fly
    /// inwards from a ring.
    /// </summary>
    public Spread Radius { get; set; }

    public Spread Life { get; set; } = 1;
    public Spread Speed { get; set; }
    public Spread Angle { get; set; } = (0, 360);

    /// <summary>The width of a particle's picture.</summary>
    public Spread Size { get; set; } = 32;

    /// <summary>A particle's rotation when it appears.</summary>
    public Spread Tilt { get; set; }

    /// <summary>How fast a particle rotates, in degrees per second.</summary>
    public Spread Spin { get; set; }

    /// <summary>Each particle gets one of these colours at random.</summary>
    public Colour[] Colours { get; set; } = [Colour.White];

    /// <summary>If true, particles stay behind when the object moves, like a trail.</summary>
    public bool Trails { get; set; }

    public int Count => particles?.Count ?? 0;

    protected override bool IsForShow => true;

    static ParticleLists Lists => Shared.Made<ParticleLists>();

    /// <summary>Adds particles at once. Does nothing while the object is hidden.</summary>
    public void Burst(int count)
    {
        if (!IsRunning || World.Current.IsUnseen) return;
        for (var left = Math.Min(count, Limit - Count); left > 0; left--) (particles ??= Lists.Lend()).Add(Bear());
    }

    /// <summary>Starts over, as if the object had just been shown. Existing particles stay.</summary>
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

    /// <summary>
    /// Stores only how a particle began. Everything else follows from its age when it is drawn, so a game without a window has no particles
    /// to move.
    /// </summary>
    /// <param name="Origin">The emitter's position in the world at that time, or null if the particle moves along with the emitter.</param>
    internal readonly record struct Particle(
        Sprite? Sprite, Colour Colour, double Birth, float Life, Vector2? Origin,
        Vector2 Place, Vector2 Velocity, float Size, float Tilt, float Spin)
    {
        public float Age => (float)(Time.Now - Birth);
    }
}
