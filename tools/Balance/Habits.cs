namespace Vorniks.Balance;

/// <summary>How somebody plays.</summary>
/// <param name="SecondsBetweenVisits">How long he fights on before he shops again, unless he is beaten or given something.</param>
/// <param name="AliensChased">The share of the aliens that he notices and shoots at.</param>
/// <param name="RaisesSpareGear">He knows that spare gear earns skill points too. Otherwise he tries it only when stuck.</param>
public sealed record Habits(string Name, int TapsPerSecond, int SecondsBetweenVisits, double AliensChased, bool RaisesSpareGear = true)
{
    public static readonly Habits Steady = new("steady", TapsPerSecond: 4, SecondsBetweenVisits: 30, AliensChased: .75);
    public static readonly Habits Naive = Steady with { Name = "naive", TapsPerSecond = 3, RaisesSpareGear = false };
    public static readonly Habits Lazy = new("lazy", TapsPerSecond: 1, SecondsBetweenVisits: 60, AliensChased: .5);
    public static readonly Habits Frantic = new("frantic", TapsPerSecond: 10, SecondsBetweenVisits: 20, AliensChased: 1);

    /// <summary>He takes all that is free, and spends it at once.</summary>
    public static readonly Habits Eager = Steady with { Name = "eager", TakesGifts = true, WatchesVideos = true, HuntsFugitives = true };

    /// <summary>The eager one, when he stays. The month is tuned for him.</summary>
    public static readonly Habits Regular = Eager with { Name = "regular", SpendsCredits = true, TournamentsADay = 1 };

    /// <summary>He taps slowly, and what he has earned lies about.</summary>
    public static readonly Habits Clumsy = Regular with { Name = "clumsy", TapsPerSecond = 3, DaysBetweenSkillPoints = 3 };

    public static IReadOnlyList<Habits> Newcomers => [Steady, Eager, Naive, Lazy, Frantic];

    /// <summary>The news' gifts, and the bundles and crates that his first credits and tokens pay.</summary>
    public bool TakesGifts { get; init; }

    public bool WatchesVideos { get; init; }
    public bool HuntsFugitives { get; init; }
    public bool SpendsCredits { get; init; }

    /// <summary>On the products of the store, as far as his purse goes.</summary>
    public bool SpendsTokens { get; init; }

    /// <summary>In the last so many sittings of the day.</summary>
    public int TournamentsADay { get; init; }

    /// <summary>The sittings share it evenly.</summary>
    public int MinutesADay { get; init; } = 60;

    /// <summary>At work the game runs on, and nobody looks at it between breakfast and lunch.</summary>
    public bool LeavesGameOpen { get; init; }

    /// <summary>He thinks of them only then, or when a lesson reminds him.</summary>
    public int DaysBetweenSkillPoints { get; init; } = 1;

    /// <summary>Otherwise he fills free sockets, and leaves each gem where it is.</summary>
    public bool MovesGems { get; init; } = true;

    public bool Evolves { get; init; } = true;
    public bool ChangesGear { get; init; } = true;
    public bool GivesLifePoints { get; init; } = true;
}
