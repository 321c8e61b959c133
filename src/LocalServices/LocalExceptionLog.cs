namespace Vorniks.LocalServices;

/// <summary>Writes reported exceptions to a file in the player's folder. Nothing leaves the machine.</summary>
public sealed class LocalExceptionLog : IExceptionHook
{
    public const string FileName = "exceptions.log";

    const int LargestFile = 1 << 20;

    string user = "";

    public void SetUserId(string userId) => user = $" [{userId}]";

    public void Report(string message, string stackTrace)
    {
        Log.Warning(message);
        try
        {
            if (PlayerFiles.Length(FileName) > LargestFile) PlayerFiles.Delete(FileName);
            PlayerFiles.AppendText(FileName, $"{Clock.UtcNow:u}{user} {message}\n{stackTrace}\n\n");
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            // The reported error may itself be a full disk, and the caller must go on.
            Log.Warning($"{FileName} cannot be written: {fault.Message}");
        }
    }
}
