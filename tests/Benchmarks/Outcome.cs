using System.Diagnostics;

namespace Vorniks.Benchmarks;

/// <summary>The figures of one scene, which ran in a separate process.</summary>
sealed class Outcome
{
    readonly List<(Figure Figure, double Value, string? Name)> told = [];

    /// <summary>Returns the largest value if several were reported.</summary>
    public double this[Figure figure] => Sorted(figure)[^1].Value;

    /// <summary>Returns the median of each figure, because a single run may be off by a tenth.</summary>
    public static Outcome OfRuns(int runs, string scene, int? count = null)
    {
        var (outcome, all) = (new Outcome(), Enumerable.Range(0, runs).SelectMany(_ => Of(scene, count).told));
        foreach (var same in all.GroupBy(one => (one.Figure, one.Name)))
            outcome.told.Add((same.Key.Figure, same.Select(one => one.Value).Order().ElementAt(runs / 2), same.Key.Name));
        return outcome;
    }

    public static Outcome Of(string scene, int? count = null)
    {
        var program = Path.ChangeExtension(typeof(Outcome).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);
        var start = new ProcessStartInfo(program, $"{scene} {count}") { RedirectStandardOutput = true };
        // Sound is decoded and mixed but not played, so it makes no difference whether there is a sound card.
        start.Environment["ALSOFT_DRIVERS"] = "null";
        var (outcome, watch) = (new Outcome(), Stopwatch.StartNew());
        using var process = Process.Start(start)!;
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.Split(' ') is [var word, var value, .. var name] && Enum.TryParse(word, out Figure figure))
                outcome.told.Add(
                    (figure, figure == Figure.FirstFrame ? watch.Elapsed.TotalMilliseconds : double.Parse(value), name.FirstOrDefault()));
        process.WaitForExit();
        return process.ExitCode == 0 ? outcome : throw new InvalidOperationException($"The scene \"{scene}\" failed.");
    }

    public string? NameOfLargest(Figure figure) => Sorted(figure)[^1].Name;

    public double Median(Figure figure)
    {
        var sorted = Sorted(figure);
        return sorted[sorted.Length / 2].Value;
    }

    public double Named(Figure figure, string name) => Sorted(figure).Single(one => one.Name == name).Value;

    (Figure Figure, double Value, string? Name)[] Sorted(Figure figure) =>
        [.. told.Where(one => one.Figure == figure).OrderBy(one => one.Value)];
}
