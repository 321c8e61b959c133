using System.Diagnostics;

namespace Vorniks.Benchmarks;

/// <summary>Counts the allocations and the garbage collections of the whole process from now on.</summary>
sealed class MemoryWatch
{
    readonly long allocated = GC.GetTotalAllocatedBytes(precise: true);
    readonly int collections = GC.CollectionCount(0);
    readonly TimeSpan paused = GC.GetTotalPauseDuration();
    long allocatedHere = GC.GetAllocatedBytesForCurrentThread();
    int untidy, errands;

    /// <summary>Call after each frame. Only allocations on the game's own thread count against a frame.</summary>
    public void Shown(FrameKind kind)
    {
        var before = allocatedHere;
        allocatedHere = GC.GetAllocatedBytesForCurrentThread();
        if (allocatedHere > before && kind == FrameKind.Calm) untidy++;
        if (allocatedHere > before && kind == FrameKind.Errand) errands++;
    }

    /// <param name="seconds">The game time since this object was created.</param>
    public void Tell(double seconds)
    {
        Figure.Garbage.Tell((GC.GetTotalAllocatedBytes(precise: true) - allocated) / seconds);
        Figure.Collections.Tell(GC.CollectionCount(0) - collections);
        Figure.Collecting.Tell((GC.GetTotalPauseDuration() - paused).TotalMilliseconds);
        Figure.UntidyFrames.Tell(untidy);
        Figure.Errands.Tell(errands);
        Figures.TellMemory();
        using var process = Process.GetCurrentProcess();
        Figure.MostMemory.Tell(Figures.Megabytes(process.PeakWorkingSet64));
    }
}
