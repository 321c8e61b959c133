using System.Diagnostics;
using System.Runtime;

namespace Vorniks.Engine;

/// <summary>
/// Most of a plain build's start is spent compiling. The runtime notes what one start needed, and at the next compiles that ahead on
/// another core. A release is compiled already: there the notes cost more than they save.
/// </summary>
public static class QuickStart
{
    /// <summary>As early as possible. Without a folder to write to, every start is like the first.</summary>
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
            // It only costs time.
        }
    }
}
