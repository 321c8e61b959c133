namespace Vorniks;

/// <summary>The developer's console. It has no place on the screen yet: its lines go to the log.</summary>
public static class ScreenConsole
{
    public static void Log(object message) => Engine.Log.Info($"{message}");
}
