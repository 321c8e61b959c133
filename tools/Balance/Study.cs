namespace Vorniks.Balance;

/// <summary>
/// The games in which the goals are measured, all with the same random seed: the regular player's, and those of players with other habits.
/// </summary>
sealed class Study(int seed)
{
    public const int Days = 30, LongDays = 90, ClumsyDays = 21, Fortnight = 14;

    /// <summary>Players who neglect something play until this evolution. The goals compare their time with the regular player's.</summary>
    public const int RaceEvolutions = 5;

    public Timeline Newcomer = null!, Eager = null!, Month = null!, Season = null!;
    public Timeline NeverEvolving = null!, WithoutVideos = null!, Buyer = null!, Gladiator = null!;
    public Timeline AlienIgnorer = null!, StarterGear = null!, NoLife = null!;
    public Timeline GemKeeper = null!, Clumsy = null!, Brief = null!, Devoted = null!, LeftOpen = null!;

    /// <summary>
    /// Each action plays one game. They may run in parallel, and the longest come first, so that all cores finish at about the same time.
    /// </summary>
    public Action[] Games =>
    [
        () => Month = (Season = Live(Habits.Regular, LongDays)).FirstDays(Days),
        () => Devoted = Live(Habits.Regular with { MinutesADay = 240 }, Fortnight),
        () => LeftOpen = Live(Habits.Regular with { LeavesGameOpen = true }, Fortnight),
        () => WithoutVideos = Live(Habits.Regular with { WatchesVideos = false }),
        () => Buyer = Live(Habits.Regular with { SpendsTokens = true }),
        () => Gladiator = Live(Habits.Regular with { TournamentsADay = Routine.SittingsADay }),
        () => NeverEvolving = Live(Habits.Regular with { Evolves = false }),
        () => Clumsy = Live(Habits.Clumsy, ClumsyDays),
        () => AlienIgnorer = Race(Habits.Regular with { AliensChased = 0 }),
        () => StarterGear = Race(Habits.Regular with { ChangesGear = false }),
        () => NoLife = Race(Habits.Regular with { GivesLifePoints = false }),
        () => Newcomer = SimulatedPlayer.Play(Habits.Steady, seed, atMost: TimeSpan.FromHours(8)),
        () => Eager = SimulatedPlayer.Play(Habits.Eager, seed, atMost: TimeSpan.FromHours(8)),
        () => Brief = Live(Habits.Regular with { MinutesADay = 10 }),
        () => GemKeeper = SimulatedPlayer.Play(Habits.Steady with { MovesGems = false }, seed, atMost: TimeSpan.FromHours(1)),
    ];

    public IEnumerable<string> Faults => new[]
    {
        Newcomer, Eager, Season, NeverEvolving, WithoutVideos, Buyer, Gladiator, AlienIgnorer, StarterGear, NoLife,
        GemKeeper, Clumsy, Brief, Devoted, LeftOpen,
    }.SelectMany(game => game.Faults);

    Timeline Live(Habits habits, int days = Days) => SimulatedPlayer.Live(habits, seed, days);

    Timeline Race(Habits habits) =>
        SimulatedPlayer.Live(habits, seed, Days, goesOn: game => game.All(Happening.Evolution).Count() < RaceEvolutions);
}
