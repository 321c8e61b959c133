namespace Vorniks.Engine;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogLine(LogLevel Level, string Text, Exception? Cause = null)
{
    public override string ToString() => $"{Level}: {Text}";
}

/// <summary>Writes the log of the game. The code that starts the game decides where the lines go.</summary>
public static class Log
{
    /// <summary>If false, only errors are written, as in normal play.</summary>
    public static bool IsVerbose
    {
        get => World.Current.IsLogVerbose;
        set => World.Current.IsLogVerbose = value;
    }

    public static void Info(string text) => Write(new(LogLevel.Info, text));
    public static void Warning(string text) => Write(new(LogLevel.Warning, text));
    public static void Error(string text) => Write(new(LogLevel.Error, text));

    /// <param name="what">The name of the thing that failed.</param>
    public static void Error(string what, Exception cause) =>
        Write(new(LogLevel.Error, $"{what}: {cause.GetType().Name}: {cause.Message.ReplaceLineEndings(" ")}{Origin(cause)}", cause));

    /// <summary>Ignores errors of the console, because they must not stop the game.</summary>
    public static void ToConsole(object line, TextWriter? console = null)
    {
        try
        {
            (console ?? Console.Error).WriteLine(line);
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            // There is nowhere left to report this.
        }
    }

    static void Write(LogLine line)
    {
        if (World.Running is { } world) world.Write(line);
        else ToConsole(line);
    }

    static string Origin(Exception cause) =>
        cause.StackTrace?.Split('\n').FirstOrDefault(frame => frame.Contains(":line ")) is { } frame ? $" ({frame.Trim()})" : "";
}
