namespace Vorniks.Balance;

/// <summary>When the simulated player plays: before work, at lunch and before bed, with a night of eight hours between the days.</summary>
public static class Routine
{
    public const int SittingsADay = 3;

    static readonly TimeSpan[] Starts = [new(7, 0, 0), new(13, 0, 0), new(22, 40, 0)];

    /// <summary>Returns when the sitting starts, counted from the midnight before the first one.</summary>
    public static TimeSpan StartOf(int sitting) => TimeSpan.FromDays(sitting / SittingsADay) + Starts[sitting % SittingsADay];
}
