namespace Vorniks;

/// <summary>How one actor of a <see cref="ComicPage"/> enters the picture.</summary>
/// <param name="Actor">The number in the name of the actor's layer, such as "actor_3".</param>
/// <param name="Time">Seconds after the page has been turned.</param>
sealed record Entrance(int Actor, float Time, float Seconds)
{
    const float Quick = .3f, Slide = .35f;

    /// <summary>The direction from which the actor slides in, with y up.</summary>
    public Vector2 Side { get; init; }

    /// <summary>The point of the drawing from which the actor flies in.</summary>
    public Vector2? Origin { get; init; }

    public bool Grows { get; init; }
    public bool Fades { get; init; }

    /// <summary>True if the actor trembles until the page is turned.</summary>
    public bool Rattles { get; init; }

    /// <summary>The sound of the actor's landing, which also shakes the page. Null if the actor arrives without an impact.</summary>
    public string? Impact { get; private init; }

    public float End => Time + Seconds;

    public static Entrance Pop(int actor, float time) => new(actor, time, Quick) { Grows = true };
    public static Entrance Fade(int actor, float time) => new(actor, time, Quick) { Fades = true };
    public static Entrance From(int actor, float time, float x, float y) => Pop(actor, time) with { Origin = new(x, y) };
    public static Entrance Left(int actor, float time) => new(actor, time, Slide) { Side = -Vector2.UnitX };
    public static Entrance Right(int actor, float time) => new(actor, time, Slide) { Side = Vector2.UnitX };
    public static Entrance Top(int actor, float time) => new(actor, time, Slide) { Side = Vector2.UnitY };
    public static Entrance Bottom(int actor, float time) => new(actor, time, Slide) { Side = -Vector2.UnitY };

    public Entrance Thud(string sound = "monster_attack_1") => this with { Impact = sound };
}
