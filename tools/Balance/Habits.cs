namespace Vorniks.Balance;

/// <summary>How a simulated player plays.</summary>
/// <param name="SecondsBetweenVisits">The player upgrades gear after fighting this long, or after a defeat or a gift.</param>
/// <param name="AliensChased">The share of the aliens that the player notices and shoots at.</param>
/// <param name="RaisesSpareGear">If false, the player does not upgrade spare gear until the same boss has won twice.</param>
public sealed record Habits(string Name, int TapsPerSecond, int SecondsBetweenVisits, double AliensChased, bool RaisesSpareGear = true)
{
    public static readonly Habits Steady = new("steady", TapsPerSecond: 4, SecondsBetweenVisits: 30, AliensChased: .75);
    public static readonly Habits Naive = Steady with { Name = "naive", TapsPerSecond = 3, RaisesSpareGear = false };
    public static readonly Habits Lazy = new("lazy", TapsPerSecond: 1, SecondsBetweenVisits: 60, AliensChased: .5);
    public static readonly Habits Frantic = new("frantic", TapsPerSecond: 10, SecondsBetweenVisits: 20, AliensChased: 1);

    /// <summary>A newcomer who takes everything that is free, and spends it at once.</summary>
    public static readonly Habits Eager = Steady with { Name = "eager", TakesGifts = true, WatchesVideos = true, HuntsFugitives = true };

    /// <summary>An eager player who stays with the game for months. The game's balance is tuned for this player.</summary>
    public static readonly Habits Regular = Eager with { Name = "regular", SpendsCredits = true, TournamentsADay = 1 };

    /// <summary>Taps slowly, and leaves skill points unused for days.</summary>
    public static readonly Habits Clumsy = Regular with { Name = "clumsy", TapsPerSecond = 3, DaysBetweenSkillPoints = 3 };

    public static IReadOnlyList<Habits> Newcomers => [Steady, Eager, Naive, Lazy, Frantic];

    /// <summary>Takes the gifts in the news, and spends the first credits and tokens on bundles and crates of gold.</summary>
    public bool TakesGifts { get; init; }

    public bool WatchesVideos { get; init; }
    public bool HuntsFugitives { get; init; }
    public bool SpendsCredits { get; init; }

    /// <summary>Buys the store's products for tokens, as long as there are enough.</summary>
    public bool SpendsTokens { get; init; }

    /// <summary>Only the last sittings of the day include a tournament, one each.</summary>
    public int TournamentsADay { get; init; }

    /// <summary>Divided evenly among the day's sittings.</summary>
    public int MinutesADay { get; init; } = 60;

    /// <summary>The game keeps running between the morning sitting and lunch, while the player is at work.</summary>
    public bool LeavesGameOpen { get; init; }

    /// <summary>The player assigns skill points only once in this many days, or when a tutorial asks for it.</summary>
    public int DaysBetweenSkillPoints { get; init; } = 1;

    /// <summary>If false, the player puts gems only into free sockets, and never takes one out.</summary>
    public bool MovesGems { get; init; } = true;

    public bool Evolves { get; init; } = true;
    public bool ChangesGear { get; init; } = true;
    public bool GivesLifePoints { get; init; } = true;
}
