using System.Text;

namespace Kestrune;

/// <summary>
/// A file of the SDK: UTF-8, with one JSON object per line. The <see cref="KSBackgroundWorker"/> reads and writes it, in the order of the
/// calls. If the disk fails, this is logged, and the SDK goes on with what it has in memory. A simulation that nobody watches
/// (<see cref="World.IsUnseen"/>) writes nothing.
/// </summary>
public sealed class ZelStream
{
    public const string CacheDirectoryName = "zelsdata";

    readonly KSBackgroundWorker worker = KSBackgroundWorker.Instance;
    readonly string streamFile;

    ZelStream(string filename) => streamFile = PlayerFiles.PathOf($"{CacheDirectoryName}/{filename}");

    public static ZelStream GetStream(string filename) => new(filename);

    /// <summary>
    /// Adds lines to any file, from any thread. If the file's last line was cut off, the new lines start on a line of their own.
    /// </summary>
    /// <exception cref="IOException">The file cannot be written. Can also be an <see cref="UnauthorizedAccessException"/>.</exception>
    public static void AppendLines(string path, IEnumerable<string> lines)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite, bufferSize: 0);
        file.Position = Math.Max(0, file.Length - 1);
        if (file.ReadByte() is not (-1 or '\n')) file.WriteByte((byte)'\n');
        file.Write(BytesOf(lines));
    }

    /// <summary>Reads the file, and passes the lines that are JSON objects to the callback in a later step.</summary>
    public void Read(Action<List<string>> onReadComplete)
    {
        List<string> sound = [];
        worker.ExecuteInBackground(
            () => sound.AddRange(ReadAllLines().Where(line => Json.ReadObject(line) != null)), () => onReadComplete(sound));
    }

    /// <summary>Reads all lines on the caller's thread. Only call this before the first write.</summary>
    public string[] ReadAllLines()
    {
        string[] lines = [];
        Try("READ", () => lines = File.Exists(streamFile) ? File.ReadAllLines(streamFile) : []);
        return lines;
    }

    /// <param name="lines">The caller must not change this array afterwards.</param>
    public void Write(bool overwriteAll, string[] lines) => Change("WRITE", () =>
    {
        if (overwriteAll) SafeFile.Replace(streamFile, BytesOf(lines));
        else AppendLines(streamFile, lines);
    });

    public void Delete() => Change("DELETE", () =>
    {
        if (File.Exists(streamFile)) File.Delete(streamFile);
    });

    static byte[] BytesOf(IEnumerable<string> lines) => Encoding.UTF8.GetBytes(string.Join('\n', lines.Append("")));

    void Change(string what, Action work)
    {
        if (!World.Current.IsUnseen) worker.ExecuteInBackground(() => Try(what, work));
    }

    void Try(string what, Action work)
    {
        try
        {
            work();
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            var complaint = $"{what} for file {streamFile} has failed with exception - {fault.Message}";
            worker.ExecuteInMainThread(() => KSLogger.LogError(complaint));
        }
    }
}
