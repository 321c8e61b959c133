namespace Vorniks.Engine;

/// <summary>
/// Loading and the decoding of music leave the heap three times as large as what lives in it, and a game that then makes next to no
/// garbage never gets the collections that would shrink it. So when such a burst is over, one thorough collection gives the rest back.
/// </summary>
sealed class Housekeeper
{
    const double SecondsBetweenLooks = 3;

    /// <summary>Bytes from one look to the next. A battle stays far below.</summary>
    const long Burst = 1 << 20;

    /// <summary>Bytes. It takes as long as a frame, so it is not done for less.</summary>
    const long WorthIt = 10 << 20;

    double nextLook;
    long allocated;
    long tidySize;
    int collections;

    /// <summary>Right after a picture, when the next is farthest away.</summary>
    /// <param name="now">In seconds.</param>
    public void Look(double now)
    {
        if (now < nextLook) return;
        var before = allocated;
        (nextLook, allocated) = (now + SecondsBetweenLooks, GC.GetTotalAllocatedBytes());
        if (allocated - before < Burst && GC.CollectionCount(0) != collections) Tidy();
    }

    static long HeapSize() => GC.GetGCMemoryInfo().TotalCommittedBytes;

    void Tidy()
    {
        if (HeapSize() > tidySize + WorthIt)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            NativeHeap.Trim();
            tidySize = HeapSize();
        }
        collections = GC.CollectionCount(0);
    }
}
