using Microsoft.Win32.SafeHandles;

namespace Vorniks.Engine;

/// <summary>One game's hold on the player's folder. The system lets go of it however the process ends.</summary>
public sealed class FolderClaim : IDisposable
{
    const string Name = "in-use";

    readonly SafeFileHandle? held;

    public FolderClaim(string folder)
    {
        var path = Path.Combine(folder, Name);
        try
        {
            Directory.CreateDirectory(folder);
            held = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            // A full or forbidden disk is no other game; whoever writes there will hear of it.
            IsRefused = fault is IOException && File.Exists(path);
        }
    }

    public bool IsRefused { get; }

    public void Dispose() => held?.Dispose();
}
