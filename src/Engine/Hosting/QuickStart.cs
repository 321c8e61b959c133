using System.Diagnostics;
using System.Runtime;

namespace Vorniks.Engine;

/// <summary>
/// Speeds up the start of debug builds, which mostly consists of compiling. The runtime notes which methods one start needed, and compiles
/// them ahead of time at the next start, on another core. A release is already compiled, so the notes would cost more than they save.
/// </summary>
public static class QuickStart
{
    /// <summary>Call this as early as possible. If the folder cannot be written to, every start is as slow as the first.</summary>
    [Conditional("DEBUG")]
    public static void Begin(string folder)
    {
        try
        {
            ProfileOptimization.SetProfileRoot(Directory.CreateDirectory(folder).FullName);
            ProfileOptimization.StartProfile("start.profile");
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            // The game still starts, only more slowly.
        }
    }
}
