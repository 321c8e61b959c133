namespace Vorniks.LocalServices;

/// <summary>
/// Collects the data for an outside service in "publisher/NAME.jsonl" in the player's folder, one JSON object per line. When the file is
/// full, it is renamed to "NAME.old.jsonl", and replaces the previous file of that name.
/// </summary>
public sealed class Diary(string name, int mostBytes = 256_000)
{
    readonly string path = Path.Combine(World.Current.Setup.PlayerFolder, "publisher", name);

    string Newer => path + ".jsonl";
    string Older => path + ".old.jsonl";

    /// <summary>Adds a line. Call it on the game's thread, which does not wait for the disk. If writing fails, the line is lost.</summary>
    public void Note(string kind, Fields? fields = null)
    {
        if (Simulation.IsOn) return;
        var line = Json.Serialize(KSUtils.Merge(new Fields { ["time"] = KSTimeKeeper.LocalInt64, ["kind"] = kind }, fields));
        KSBackgroundWorker.Instance.ExecuteInBackground(() => Append([line]));
    }

    /// <summary>Adds lines. Call this on the worker's thread.</summary>
    /// <exception cref="IOException">The file cannot be written. Can also be an <see cref="UnauthorizedAccessException"/>.</exception>
    public void Append(IEnumerable<string> lines)
    {
        if (new FileInfo(Newer) is { Exists: true } file && file.Length >= mostBytes) File.Move(Newer, Older, overwrite: true);
        ZelStream.AppendLines(Newer, lines);
    }

    /// <summary>Returns all lines except damaged ones, oldest first.</summary>
    public IEnumerable<Fields> Read() =>
        new[] { Older, Newer }.Where(File.Exists).SelectMany(File.ReadLines).Select(Json.ReadObject).OfType<Fields>();
}
