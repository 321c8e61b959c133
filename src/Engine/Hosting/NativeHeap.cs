using System.Runtime.InteropServices;

namespace Vorniks.Engine;

static partial class NativeHeap
{
    const int MapThreshold = -3;

    /// <summary>
    /// Linux's allocator learns to keep large blocks that were freed, for each thread apart: some ten decoded pages that nobody uses.
    /// A fixed threshold makes it give them back.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (OperatingSystem.IsLinux()) SetOption(MapThreshold, 512 << 10);
    }

    /// <summary>Gives back the gaps between small blocks too.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux()) Trim(spare: 0);
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint spare);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
