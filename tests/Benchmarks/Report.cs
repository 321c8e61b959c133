using static Vorniks.Benchmarks.Figure;

namespace Vorniks.Benchmarks;

/// <summary>
/// Runs every scene and prints its figures beside their goals. Timings differ between machines, so most goals are ratios to an empty
/// window or an empty server of the same run.
/// </summary>
static class Report
{
    const int Starts = 9;
    const double OneFrame = 1000 * Time.Step, TimesAnEmptyFrame = 4, TimesTheEmptyMemory = 2.1;

    /// <summary>Two runs of the same build may differ by this share, so a goal counts as met if it is missed by less.</summary>
    const double Noise = .03;

    // The goal is higher for a debug build, because it is compiled while it runs. A release needs a ratio of 1.34 even if it loads no atlas
    // pages, sounds or save.
#if DEBUG
    const double TimesOnePicture = 1.6;
#else
    const double TimesOnePicture = 1.4;
#endif

    public static int Print(bool endurance)
    {
        Outcome.Of("player");
        Console.WriteLine($"{"",-48}{"game",10}{"empty",10}{"ratio",8}{"goal",10}");
        var empty = Outcome.OfRuns(5, "empty", 600);
        bool[] met =
        [
            Start(), .. Battle(empty), .. Places(empty), .. Screens(empty), .. Engine(), .. WithoutWindow(), .. Server(),
            .. endurance ? Endurance(empty) : [],
        ];
        return met.All(isMet => isMet) ? 0 : 1;
    }

    static bool Start()
    {
        // The game and a window with one picture are started in turns, so that a busy moment of the machine affects both. An empty window
        // would not be a fair comparison: a driver compiles its first shader only when something is drawn, which no game can avoid.
        var starts = Enumerable.Range(0, Starts).Select(_ => (Picture: Outcome.Of("sprites", 0), Battle: Outcome.Of("battle", 0))).ToArray();
        var (game, picture) = (Median(starts.Select(pair => pair.Battle)), Median(starts.Select(pair => pair.Picture)));
        return Ratio("start after a day away, beside one picture, ms", game, picture, TimesOnePicture);

        static double Median(IEnumerable<Outcome> runs) => runs.Select(run => run[FirstFrame]).Order().ElementAt(Starts / 2);
    }

    static bool[] Battle(Outcome empty)
    {
        var (battle, arena) = (Outcome.Of("battle", 1800), Outcome.Of("arena", 1800));
        return
        [
            .. Steady("battle", battle, empty),
            Line("battle: the worst of the first 4 s, ms", battle[WorstEarlyFrame]),
            Line("battle: batches a frame", battle[Batches]),
            Ratio("battle: processor, % of a core", battle[Busy], empty[Busy]),
            .. Steady("arena", arena, empty),
            Line("minimised: processor, % of a core", battle[Minimised], .2),
            Line("minimised: back after, ms", battle[Waking], OneFrame),
        ];
    }

    // The worst frame has no goal, because a single slow frame proves nothing: the empty window has them, too.
    static bool[] Steady(string what, Outcome game, Outcome empty) =>
    [
        Ratio($"{what}: half of the frames, ms", game[MedianFrame], empty[MedianFrame], TimesAnEmptyFrame),
        Ratio($"{what}: 99 % of the frames, ms", game[SlowFrame], empty[SlowFrame], TimesAnEmptyFrame),
        Ratio($"{what}: the worst frame, ms", game[WorstFrame], empty[WorstFrame]),
        Line($"{what}: frames that came late", game[Hitches]),
        Line($"{what}: calm frames with garbage", game[UntidyFrames], 0),
        Line($"{what}: and those with a request or prize", game[Figure.Errands]),
        Ratio($"{what}: memory, MB", game[Memory], empty[Memory], TimesTheEmptyMemory),
    ];

    static bool[] Places(Outcome empty)
    {
        var places = Outcome.OfRuns(3, "places");
        return
        [
            Ratio("every place: half of the frames, ms", places[MedianFrame], empty[MedianFrame], TimesAnEmptyFrame),
            Ratio($"every place: in {places.NameOfLargest(DearestPlace)}, ms", places[DearestPlace], empty[MedianFrame], 4.5),
            Ratio("every place: memory at the end, MB", places[Memory], empty[Memory], TimesTheEmptyMemory),
        ];
    }

    static bool[] Screens(Outcome empty)
    {
        var screens = Outcome.OfRuns(3, "screens");
        return
        [
            .. Each("first opening", FirstOpening, 2 * OneFrame),
            .. Each("95 % of scrolling frames", Scrolling, OneFrame),
            Ratio("every screen: memory at the end, MB", screens[Memory], empty[Memory], 2.7),
            Ratio("every screen: the most memory, MB", screens[MostMemory], empty[Memory]),
        ];

        bool[] Each(string what, Figure figure, double goal) =>
        [
            Line($"{what}: the median screen, ms", screens.Median(figure), goal),
            Line($"{what}: store, ms", screens.Named(figure, "store"), goal),
            Line($"{what}: at worst ({screens.NameOfLargest(figure)}), ms", screens[figure], goal),
        ];
    }

    static bool[] Engine()
    {
        var (sprites, list) = (Outcome.Of("sprites", 300), Outcome.Of("list", 300));
        return
        [
            Line("245 sprites, 40 texts: half of the frames, ms", sprites[MedianFrame]),
            Line("245 sprites, 40 texts: garbage, bytes a second", sprites[Garbage]),
            Line("245 sprites, 40 texts: batches a frame", sprites[Batches], 1),
            Line("1,000 rows: first opening, ms", list[FirstOpening], 2 * OneFrame),
            Line("1,000 rows: next opening, ms", list[Opening], OneFrame),
            Line("1,000 rows: 99 % of scrolling frames, ms", list[SlowFrame], OneFrame),
        ];
    }

    static bool[] WithoutWindow()
    {
        var (save, simulation) = (Outcome.Of("save", 21), Outcome.Of("simulation", 3_000_000));
        return
        [
            Line("rich save: size, kB", save[SaveSize]),
            Line("rich save: saving, ms", save[Save], 2),
            Line("rich save: garbage, kB", save[SaveGarbage], 10),
            Line("rich save: loading, ms", save[Load], 20),
            Line("simulation: game seconds a second", simulation[Speed], 8000, moreIsBetter: true),
            Line("simulation: garbage, bytes a frame", simulation[Garbage]),
        ];
    }

    static bool[] Server()
    {
        var server = Outcome.Of("server");
        return
        [
            Ratio("100,000 players: boards a second", server[Boards], server[EmptyCalls], 1 / 16.0, moreIsBetter: true),
            Ratio("100,000 players: flushed scores a second", server[Scores], server[EmptyCalls], 1 / 9.0, moreIsBetter: true),
            Line("100,000 players: event rankings a second", server[EventBoards]),
        ];
    }

    static bool[] Endurance(Outcome empty)
    {
        var (minutes, day) = (Outcome.Of("minutes", 10), Outcome.Of("hours", 24));
        return
        [
            .. Steady("10 minutes", minutes, empty),
            Line("10 minutes: garbage, bytes a second", minutes[Garbage]),
            Line("10 minutes: collections", minutes[Collections]),
            Line("10 minutes: all of them together, ms", minutes[Collecting]),
            Line("a hurried day: growth, MB", day[Figure.Growth], 5),
            Line("a hurried day: of that objects, MB", day[ObjectGrowth]),
        ];
    }

    static bool Line(string what, double value, double? goal = null, bool moreIsBetter = false) =>
        Judged($"{what,-48}{value,10:0.##}{"",18}{goal,10:0.##}", value, goal, moreIsBetter);

    static bool Ratio(string what, double value, double empty, double? goal = null, bool moreIsBetter = false) =>
        Judged($"{what,-48}{value,10:0.##}{empty,10:0.##}{value / empty,8:0.00}{goal,10:0.## x}", value / empty, goal, moreIsBetter);

    static bool Judged(string line, double value, double? goal, bool moreIsBetter)
    {
        var isMissed = moreIsBetter ? value < goal * (1 - Noise) : value > goal * (1 + Noise);
        Console.WriteLine(isMissed ? $"{line}  missed" : line.TrimEnd());
        return !isMissed;
    }
}
