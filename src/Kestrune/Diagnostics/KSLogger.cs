namespace Kestrune;

/// <summary>
/// The SDK's log. Errors are always written; information and warnings only in sandbox mode, and only from the game's thread. The game's log
/// shows even errors as information, because trouble with the SDK is not an error of the game.
/// </summary>
public static class KSLogger
{
    /// <param name="logOnMainThread">Writes the message in the next step, after the caller has finished its work.</param>
    public static void Log(string? message, bool logOnMainThread = false) => Write(message, isError: false, logOnMainThread);

    public static void LogWarning(string? message, bool logOnMainThread = false) => Write(message, isError: false, logOnMainThread);
    public static void LogError(string? message, bool logOnMainThread = false) => Write(message, isError: true, logOnMainThread);

    static void Write(string? message, bool isError, bool later)
    {
        if (string.IsNullOrEmpty(message)) return;
        if (!World.RunsHere)
        {
            if (isError) Vorniks.Engine.Log.Info(message);
        }
        else if (later) KSMainThreadDispatcher.Instance.Enqueue(() => Write(message, isError, later: false));
        else if (isError || KestruneSDK.Instance.SandboxMode) Vorniks.Engine.Log.Info($"[{(float)Time.Real}] {message}");
    }
}
