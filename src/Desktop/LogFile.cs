namespace Vorniks.Desktop;

/// <summary>Shows the log on the console, and keeps its errors in a file that a player can send us.</summary>
sealed class LogFile(string? path)
{
    const long Largest = 1 << 20;

    public string? FilePath => path;

    public void Write(LogLine line)
    {
        Log.ToConsole(line);
        if (line.Level != LogLevel.Error || path == null) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (new FileInfo(path) is { Exists: true, Length: > Largest }) File.Move(path, path + ".old", overwrite: true);
            File.AppendAllLines(path, [$"{DateTime.Now:s} {line.Text}{Environment.NewLine}{line.Cause?.StackTrace}".TrimEnd()]);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // A full disk must not stop the game, and the console has the line.
        }
    }
}
