namespace Kestrune;

/// <summary>
/// The SDK's log, for any thread. Information and warnings are written only in sandbox mode. The game's log gets everything as information,
/// even errors, because trouble with the SDK is not an error of the game. From other threads, only errors are written, to the console.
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
