namespace Vorniks.Benchmarks;

/// <summary>The figures that a scene's process reports, one per line.</summary>
enum Figure
{
    FirstFrame, MedianFrame, SlowFrame, WorstFrame, Batches, Garbage, Collections, Memory, Busy, Minimised, Waking, FirstOpening, Opening,
    Speed, WorstEarlyFrame, Hitches, UntidyFrames, MostMemory, Growth, ObjectGrowth, Collecting, DearestPlace, Errands,
    Save, SaveSize, SaveGarbage, Load, Scrolling, EmptyCalls, Boards, Scores, EventBoards,
}

static class Figures
{
    public static void Tell(this Figure figure, double value = 0) => Console.WriteLine($"{figure} {value}");

    /// <summary>Reports a figure for one of several things. The report shows the largest of them, with its name.</summary>
    public static void TellOne(this Figure figure, string name, double value) => Console.WriteLine($"{figure} {value} {name}");

    public static double Megabytes(long bytes) => bytes / (double)(1 << 20);

    public static void TellMemory() => Figure.Memory.Tell(Megabytes(Environment.WorkingSet));
}
