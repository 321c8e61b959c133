namespace Kestrune;

/// <summary>
/// The SDK's log, for any thread. Information and warnings are written only in sandbox mode. All of it goes to the game's log as
/// information: nothing that happens to the SDK is a fault of the game. Errors of other threads go to the console.
/// </summary>
public static class KSLogger
{
    /// <param name="logOnMainThread">Writes it in the next step, when the caller has finished what it is doing.</param>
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
