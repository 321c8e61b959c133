using System.Text;

namespace Vorniks;

/// <summary>
/// Reads a table whose quoted fields may contain anything. A line that is shorter than the header causes an
/// <see cref="InvalidDataException"/>.
/// </summary>
public sealed class CSVReadAction
{
    readonly List<CSVData> rows = [];
    readonly string name;

    /// <param name="path">A file on this machine.</param>
    /// <param name="name">The table's name in messages.</param>
    public CSVReadAction(string path, string? name = null)
    {
        this.name = name ?? Path.GetFileName(path);
        fgCSVReader.LoadFromFile(path, ReadLine);
    }

    /// <param name="name">The table's name in messages.</param>
    public CSVReadAction(byte[] bytes, string name = "A table")
    {
        this.name = name;
        fgCSVReader.LoadFromString(Encoding.UTF8.GetString(bytes), ReadLine);
    }

    public IReadOnlyList<string> header { get; private set; } = [];
    public IReadOnlyList<CSVData> data => rows;

    /// <summary>Reads a table from the assets. All games in this process share it.</summary>
    public static CSVReadAction FromResource(string path) =>
        Resources.Parsed(path, file => new CSVReadAction(file, path)) ?? throw CSVLoader.Unreadable(path);

    void ReadLine(int index, List<string> fields)
    {
        if (index == 0)
        {
            header = [.. fields];
            return;
        }
        if (fields.Count < header.Count)
            throw new InvalidDataException($"{name}, row {index + 1}, column \"{header[fields.Count]}\": the row ends before it.");

        var cells = new Dictionary<string, object>(header.Count);
        for (var i = 0; i < header.Count; i++) cells[header[i]] = CSVData.Typed(fields[i]) ?? fields[i];
        rows.Add(new CSVData(cells, name, index + 1));
    }
}
