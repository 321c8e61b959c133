namespace Vorniks.Engine;

/// <summary>
/// Loading makes more garbage than hours of play, and a collection takes longer than a frame. So there is one, a thorough one,
/// just after the first picture of the game: the heap is then as small as what lives in it, and the next is far away. Those that
/// follow are short, and fall between two calm frames rather than into the one that opens a screen.
/// </summary>
static class GcSchedule
{
    /// <summary>Bytes. A start that needs more is collected as usual.</summary>
    const long Loading = 48 << 20;

    /// <summary>Bytes. The runtime itself waits for more than twice as much.</summary>
    const long WorthCollecting = 2 << 20;

    /// <summary>By then the driver, the compiler and the decoders have freed what they needed for the first pictures.</summary>
    static readonly TimeSpan Settling = TimeSpan.FromSeconds(2.5);

    static readonly TimeSpan BetweenSweeps = TimeSpan.FromSeconds(15);

    /// <summary>Pages that come and go leave gaps in the system's heap. It takes milliseconds, so it is done on another thread.</summary>
    static readonly Timer Sweeper = new(static _ => NativeHeap.Trim());

    public static void BeforeLoading() => GC.TryStartNoGCRegion(Loading);

    public static void AfterLoading()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Sweeper.Change(Settling, BetweenSweeps);
    }

    /// <param name="last">How many collections there were when it was last asked, and all that had been allocated at the latest.</param>
    public static void AfterCalmFrame(ref (int Count, long Allocated) last)
    {
        var (count, allocated) = (GC.CollectionCount(0), GC.GetTotalAllocatedBytes());
        if (count != last.Count) last = (count, allocated);
        else if (allocated - last.Allocated > WorthCollecting) GC.Collect(0);
    }
}
