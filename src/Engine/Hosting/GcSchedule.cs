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

    static int collections;
    static long allocated;

    public static void BeforeLoading() => GC.TryStartNoGCRegion(Loading);

    public static void AfterLoading()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Sweeper.Change(Settling, BetweenSweeps);
    }

    public static void AfterCalmFrame()
    {
        var (count, sum) = (GC.CollectionCount(0), GC.GetTotalAllocatedBytes());
        if (count != collections) (collections, allocated) = (count, sum);
        else if (sum - allocated > WorthCollecting) GC.Collect(0);
    }
}
