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

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
