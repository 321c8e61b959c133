namespace Vorniks.Engine;

/// <summary>
/// Decides when garbage is collected, because a collection can take longer than a frame. Loading produces more garbage than hours of play,
/// so a thorough collection follows just after the game's first picture. It leaves a small heap, and the next collection is a long way off.
/// Later collections are short, and run between two calm frames rather than in a frame that opens a screen.
/// </summary>
static class GcSchedule
{
    /// <summary>
    /// How many bytes can be allocated during loading without a collection. If it needs more, the runtime collects garbage as usual.
    /// </summary>
    const long Loading = 48 << 20;

    /// <summary>
    /// How many bytes are allocated before the next collection. The runtime itself would wait for more than twice as many.
    /// </summary>
    const long WorthCollecting = 2 << 20;

    /// <summary>After this time, the graphics driver, the compiler and the decoders have freed what the first pictures needed.</summary>
    static readonly TimeSpan Settling = TimeSpan.FromSeconds(2.5);

    static readonly TimeSpan BetweenSweeps = TimeSpan.FromSeconds(15);

    /// <summary>Texture pages that come and go leave gaps in the native heap. Trimming takes milliseconds, hence another thread.</summary>
    static readonly Timer Sweeper = new(static _ => NativeHeap.Trim());

    public static void BeforeLoading() => GC.TryStartNoGCRegion(Loading);

    public static void AfterLoading()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Sweeper.Change(Settling, BetweenSweeps);
    }

    /// <param name="last">The number of collections so far, and how many bytes had been allocated when that number last changed.</param>
    public static void AfterCalmFrame(ref (int Count, long Allocated) last)
    {
        var (count, allocated) = (GC.CollectionCount(0), GC.GetTotalAllocatedBytes());
        if (count != last.Count) last = (count, allocated);
        else if (allocated - last.Allocated > WorthCollecting) GC.Collect(0);
    }
}
