using System.Runtime.InteropServices;

namespace Vorniks.Engine;

static partial class NativeHeap
{
    const int MapThreshold = -3;

    /// <summary>
    /// After large blocks have been freed, Linux's allocator starts to keep such blocks for later, separately for each thread. For this
    /// game, that would waste the memory of about ten decoded textures. With a fixed threshold, it returns all large blocks to the system.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (OperatingSystem.IsLinux()) SetOption(MapThreshold, 512 << 10);
    }

    /// <summary>Returns the free memory between smaller blocks to the system as well.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux()) Trim(spare: 0);
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint spare);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
