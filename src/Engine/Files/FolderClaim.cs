using Microsoft.Win32.SafeHandles;

namespace Vorniks.Engine;

/// <summary>Reserves the player's folder for one running game. The system releases it however the process ends.</summary>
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
            // A full or write-protected disk does not mean that another game is running. The first write will report the disk error.
            IsRefused = fault is IOException && File.Exists(path);
        }
    }

    public bool IsRefused { get; }

    public void Dispose() => held?.Dispose();
}
