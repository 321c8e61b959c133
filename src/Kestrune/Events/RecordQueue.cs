using System.Text;

namespace Kestrune;

/// <summary>Records as JSON lines, oldest first, in memory and in a file. When the queue is full, the oldest are dropped.</summary>
sealed class RecordQueue
{
    // About two hours of play.
    const int MostBytes = 1_000_000;

    readonly ZelStream stream;
    readonly List<string> lines = [];

    /// <summary>Starts to read the file. Its records are put before those that are added in the meantime.</summary>
    public RecordQueue(string fileName)
    {
        stream = ZelStream.GetStream(fileName);
        stream.Read(stored =>
        {
            IsLoaded = true;
            PutFirst(stored);
        });
    }

    public bool IsLoaded { get; private set; }
    public IReadOnlyList<string> Lines => lines;
    public long Bytes { get; private set; }

    /// <summary>How many of the first lines are being uploaded. They stay in the file until the service has accepted them.</summary>
    public int Out { get; set; }

    public void Add(string[] added)
    {
        lines.AddRange(added);
        Bytes += BytesOf(added);
        stream.Write(overwriteAll: false, added);
        Trim();
    }

    /// <summary>
    /// Adds lines in front of those that wait to be uploaded. They are only in memory until the whole file is next rewritten.
    /// </summary>
    public void PutFirst(List<string> first)
    {
        lines.InsertRange(Out, first);
        Bytes += BytesOf(first);
        Trim();
    }

    public void RemoveOut()
    {
        lines.RemoveRange(0, Out);
        Out = 0;
        Rewrite();
    }

    public void Clear()
    {
        lines.Clear();
        Bytes = 0;
        stream.Delete();
    }

    // Drops a quarter of the queue at once. Otherwise a full queue would rewrite its whole file for every record.
    void Trim()
    {
        if (!IsLoaded || Bytes <= MostBytes) return;
        var dropped = 0;
        while (Bytes > MostBytes * 3 / 4 && Out + dropped < lines.Count) Bytes -= BytesOf(lines[Out + dropped++]);
        lines.RemoveRange(Out, dropped);
        Rewrite();
    }

    void Rewrite()
    {
        Bytes = BytesOf(lines);
        stream.Write(overwriteAll: true, [.. lines]);
    }

    static long BytesOf(IEnumerable<string> lines) => lines.Sum(BytesOf);
    static long BytesOf(string line) => Encoding.UTF8.GetByteCount(line) + 1;
}
