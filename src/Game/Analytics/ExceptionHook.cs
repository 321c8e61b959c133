namespace Vorniks;

/// <summary>Tells the developers of a fault that the game has survived.</summary>
public static class ExceptionHook
{
    /// <param name="cause">Gives the stack trace; without one it is the caller's.</param>
    public static void Report(string message, Exception? cause = null) =>
        Shared.Find<IExceptionHook>()?.Report(message, cause?.StackTrace ?? Environment.StackTrace);
}
