/*
 * Gathers frame costs up to a set number, then sorts them once so that Tell can read the middle,
 * the slow end and the maximum by index.
 */
namespace Vorniks.Benchmarks;

/// <summary>The cost of each measured frame, in milliseconds.</summary>
sealed class FrameTimes(int frames)
{
    const double Hitch = 16.7;

    readonly List<double> costs = new(frames);

    public bool IsFull => costs.Count == frames;

    public void Add(TimeSpan cost) => costs.Add(cost.TotalMilliseconds);

    public void Tell()
    {
        if (costs.Count == 0) return;
        costs.Sort();
        Figure.MedianFrame.Tell(costs[costs.Count / 2]);
        // With 300 costs this is index 297, with two entries after it.
        Figure.SlowFrame.Tell(costs[costs.Count * 99 / 100]);
        Figure.WorstFrame.Tell(costs[^1]);
        Figure.Hitches.Tell(costs.Count(cost => cost > Hitch));
    }
}
