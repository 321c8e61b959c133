namespace Vorniks.Engine;

/// <summary>
/// Loading makes more garbage than hours of play, and a collection takes longer than a frame. So there is one, a thorough one,
/// just before the first picture of the game: the heap is then as small as what lives in it, and the next is far away.
/// </summary>
static class Housekeeper
{
    /// <summary>Bytes. A start that needs more is collected as usual.</summary>
    const long Loading = 48 << 20;

    public static void BeforeLoading() => GC.TryStartNoGCRegion(Loading);

    public static void AfterLoading() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
