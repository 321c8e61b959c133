using System.Runtime.InteropServices;

namespace Vorniks.Engine;

static partial class NativeHeap
{
    const int MapThreshold = -3;

    /// <summary>
    /// Linux's allocator learns to keep large blocks after they are freed, separately for each thread. For this game, that would be about
    /// ten decoded pages that nobody uses. With a fixed threshold, it returns them to the system.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (OperatingSystem.IsLinux()) SetOption(MapThreshold, 512 << 10);
    }

    /// <summary>Also returns the gaps between small blocks to the system.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux()) Trim(spare: 0);
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint spare);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
