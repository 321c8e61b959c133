namespace Vorniks.LocalServices;

/// <summary>
/// Where an outside service's mail ends: "publisher/NAME.jsonl" in the player's folder, one JSON object a line. A full file becomes
/// "NAME.old.jsonl", and the one before it is gone.
/// </summary>
public sealed class Diary(string name, int mostBytes = 256_000)
{
    readonly string path = Path.Combine(World.Current.Setup.PlayerFolder, "publisher", name);

    string Newer => path + ".jsonl";
    string Older => path + ".old.jsonl";

    /// <summary>On the game's thread, which does not wait for the disk. A disk that refuses loses the line.</summary>
    public void Note(string kind, Fields? fields = null)
    {
        if (Simulation.IsOn) return;
        var line = Json.Serialize(KSUtils.Merge(new Fields { ["time"] = KSTimeKeeper.LocalInt64, ["kind"] = kind }, fields));
        KSBackgroundWorker.Instance.ExecuteInBackground(() => Append([line]));
    }

    /// <summary>On the worker's thread.</summary>
    /// <exception cref="IOException">Likewise <see cref="UnauthorizedAccessException"/>.</exception>
    public void Append(IEnumerable<string> lines)
    {
        if (new FileInfo(Newer) is { Exists: true } file && file.Length >= mostBytes) File.Move(Newer, Older, overwrite: true);
        ZelStream.AppendLines(Newer, lines);
    }

    /// <summary>Oldest first, without the lines that are damaged.</summary>
    public IEnumerable<Fields> Read() =>
        new[] { Older, Newer }.Where(File.Exists).SelectMany(File.ReadLines).Select(Json.ReadObject).OfType<Fields>();
}
