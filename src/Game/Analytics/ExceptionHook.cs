namespace Vorniks;

/// <summary>Tells the developers about an error that did not stop the game.</summary>
public static class ExceptionHook
{
    /// <param name="cause">Provides the stack trace. Without it, the caller's stack trace is reported.</param>
    public static void Report(string message, Exception? cause = null) =>
        Shared.Find<IExceptionHook>()?.Report(message, cause?.StackTrace ?? Environment.StackTrace);
}
