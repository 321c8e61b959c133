using System.Diagnostics;

namespace Vorniks.Benchmarks;

/// <summary>Runs every scene and prints its figures beside their goals. Timings differ between machines: compare within one run.</summary>
static class Report
{
    const int Starts = 5;

    public static int Print(bool endurance)
    {
        Run("player");
        // In turns, so that a busy moment of the machine hits both.
        var starts = Enumerable.Range(0, Starts).Select(_ => (Empty: Run("empty", 0), Battle: Run("battle", 0))).ToArray();
        var (emptyStart, start) = (MedianStart(starts.Select(pair => pair.Empty)), MedianStart(starts.Select(pair => pair.Battle)));
        var (empty, sprites, battle, list) = (Run("empty", 1800), Run("sprites", 300), Run("battle", 1800), Run("list", 300));
        var (screens, places) = (Run("screens"), Run("places"));
        var simulation = Run("simulation", 3_000_000);
        var save = Run("save", 21);

        Console.WriteLine($"{"",-42}{"game",9}{"empty",9}{"goal",9}");
        bool[] met =
        [
            Line("start after a day away, ms", start, 2 * emptyStart, emptyStart),
            Line("245 sprites, 40 texts: half, ms", sprites[Figure.MedianFrame], 5),
            Line("245 sprites, 40 texts: 99 %, ms", sprites[Figure.SlowFrame], 8),
            Line("245 sprites, 40 texts: garbage, bytes/s", sprites[Figure.Garbage]),
            Line("245 sprites, 40 texts: batches", sprites[Figure.Batches], 1),
            Line("battle: half of the frames, ms", battle[Figure.MedianFrame], 5, empty[Figure.MedianFrame]),
            Line("battle: 99 % of the frames, ms", battle[Figure.SlowFrame], 8, empty[Figure.SlowFrame]),
            Line("battle: the worst frame, ms", battle[Figure.WorstFrame], 16.7, empty[Figure.WorstFrame]),
            Line("battle: frames above 16.7 ms, of 1,800", battle[Figure.Hitches], 0, empty[Figure.Hitches]),
            Line("battle: the worst of the first 4 s, ms", battle[Figure.WorstEarlyFrame], 16.7),
            Line("battle: batches", battle[Figure.Batches]),
            Line("battle: calm frames with garbage", battle[Figure.UntidyFrames], 0),
            Line("battle: and those with a request or prize", battle[Figure.Errands]),
            Line("battle: memory, MB", battle[Figure.Memory], 200, empty[Figure.Memory]),
            Line("battle: processor, % of a core", battle[Figure.Busy], anchor: empty[Figure.Busy]),
            Line("every place: half of the frames, ms", places[Figure.MedianFrame], 5),
            Line("every place: the same in the dearest, ms", places[Figure.DearestPlace]),
            Line("every place: the worst frame, ms", places[Figure.WorstFrame], 16.7),
            Line("every place: memory at the end, MB", places[Figure.Memory], 200),
            Line("every screen: the most memory, MB", screens[Figure.MostMemory], 260),
            Line("every screen: the worst frame, ms", screens[Figure.FirstOpening], 34),
            Line("minimised: processor, % of a core", battle[Figure.Minimised], .2),
            Line("minimised: back after, ms", battle[Figure.Waking], 16.7),
            Line("1,000 rows: first opening, ms", list[Figure.FirstOpening], 34),
            Line("1,000 rows: next opening, ms", list[Figure.Opening], 16.7),
            Line("1,000 rows: 99 % of scrolling frames, ms", list[Figure.SlowFrame], 8),
            Line("rich save: size, kB", save[Figure.SaveSize]),
            Line("rich save: the first, with compiling, ms", save[Figure.FirstSave]),
            Line("rich save: saving, ms", save[Figure.Save], 2),
            Line("rich save: garbage, kB", save[Figure.SaveGarbage], 10),
            Line("rich save: loading, ms", save[Figure.Load], 20),
            Line("simulation: game seconds a second", simulation[Figure.Speed], 2500, moreIsBetter: true),
            Line("simulation: garbage, bytes a frame", simulation[Figure.Garbage]),
            .. endurance ? PrintEndurance(empty) : [],
        ];
        return met.All(isMet => isMet) ? 0 : 1;
    }

    static bool[] PrintEndurance(Dictionary<Figure, double> empty)
    {
        var (minutes, day) = (Run("minutes", 10), Run("hours", 24));
        return
        [
            Line("10 minutes: half of the frames, ms", minutes[Figure.MedianFrame], 5),
            Line("10 minutes: 99 % of the frames, ms", minutes[Figure.SlowFrame], 8),
            Line("10 minutes: the worst frame, ms", minutes[Figure.WorstFrame], 16.7),
            Line("10 minutes: calm frames with garbage", minutes[Figure.UntidyFrames], 0),
            Line("10 minutes: and with a request or prize", minutes[Figure.Errands]),
            Line("10 minutes: garbage, bytes a second", minutes[Figure.Garbage]),
            Line("10 minutes: collections", minutes[Figure.Collections], 0),
            Line("10 minutes: all of them together, ms", minutes[Figure.Collecting]),
            Line("10 minutes: memory at the end, MB", minutes[Figure.Memory], 200, empty[Figure.Memory]),
            Line("a hurried day: growth, MB", day[Figure.Growth], 5),
            Line("a hurried day: of that objects, MB", day[Figure.ObjectGrowth]),
        ];
    }

    static double MedianStart(IEnumerable<Dictionary<Figure, double>> runs) =>
        runs.Select(run => run[Figure.FirstFrame]).Order().ElementAt(Starts / 2);

    static bool Line(string what, double value, double? goal = null, double? anchor = null, bool moreIsBetter = false)
    {
        var isMissed = moreIsBetter ? value < goal : value > goal;
        Console.WriteLine($"{what,-42}{value,9:0.##}{anchor,9:0.##}{goal,9:0.##}{(isMissed ? "  missed" : "")}");
        return !isMissed;
    }

    static Dictionary<Figure, double> Run(string scene, int? count = null)
    {
        var program = Path.ChangeExtension(typeof(Report).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);
        var start = new ProcessStartInfo(program, $"{scene} {count}") { RedirectStandardOutput = true };
        // All sound is decoded and mixed, with or without a sound card, and none is heard.
        start.Environment["ALSOFT_DRIVERS"] = "null";
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(start)!;
        Dictionary<Figure, double> figures = [];
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.Split(' ') is [var name, var value] && Enum.TryParse(name, out Figure figure))
                figures[figure] = figure == Figure.FirstFrame ? watch.Elapsed.TotalMilliseconds : double.Parse(value);
        process.WaitForExit();
        return process.ExitCode == 0 ? figures : throw new InvalidOperationException($"The scene \"{scene}\" failed.");
    }
}
