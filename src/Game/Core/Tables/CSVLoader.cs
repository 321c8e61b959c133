using System.Text;

namespace Vorniks;

/// <summary>
/// Reads most design tables, line by line. It skips lines whose first field is empty, takes short lines as they are, and keeps a quoted
/// number as a string. For line breaks and quotes inside a field, use <see cref="CSVReadAction"/>.
/// </summary>
public static class CSVLoader
{
    static readonly string[] LineBreaks = ["\r\n", "\n\r", "\n", "\r"];

    /// <param name="path">A path among the assets, without extension.</param>
    public static IReadOnlyList<CSVData> LoadMultiple(string path) =>
        Resources.Parsed(path, file => Rows(File.ReadAllText(file), path)) ?? throw Unreadable(path);

    /// <param name="name">The table's name in messages.</param>
    public static IReadOnlyList<CSVData> LoadMultiple(byte[] asset, string name = "A table") => Rows(Encoding.UTF8.GetString(asset), name);

    /// <summary>Loads a table of names and values, which has no header, as a single row.</summary>
    public static CSVData LoadKeyValuePairs(string path) =>
        Resources.Parsed(path, file => Pairs(File.ReadAllText(file), path)) ?? throw Unreadable(path);

    // This has to stop the game: otherwise a save would be loaded without the items of that table, and then saved without them.
    internal static InvalidDataException Unreadable(string path) => new($"The table \"{path}\" is missing or cannot be read.");

    static CSVData[] Rows(string text, string name)
    {
        var lines = text.Split(LineBreaks, StringSplitOptions.None);
        var header = Fields(lines[0]);
        List<CSVData> rows = [];
        for (var line = 1; line < lines.Length; line++)
        {
            var fields = Fields(lines[line]);
            if (fields[0] == "") continue;
            var cells = new Dictionary<string, object>(header.Count);
            for (var i = 0; i < Math.Min(header.Count, fields.Count); i++) cells[header[i]] = Cell(fields[i]);
            rows.Add(new CSVData(cells, name, line + 1));
        }
        return [.. rows];
    }

    static CSVData Pairs(string text, string name)
    {
        var lines = text.Split(LineBreaks, StringSplitOptions.None);
        Dictionary<string, object> cells = [];
        for (var line = 0; line < lines.Length; line++)
        {
            var fields = Fields(lines[line]);
            if (fields[0] == "") continue;
            if (fields.Count < 2) throw new InvalidDataException($"{name}, row {line + 1}, column 2: \"{fields[0]}\" has no value.");
            cells[fields[0]] = Cell(fields[1]);
        }
        return new CSVData(cells, name);
    }

    /// <summary>A comma only separates fields if an even number of quotes follows it.</summary>
    static List<string> Fields(string line)
    {
        List<string> fields = [];
        var quotesAhead = line.AsSpan().Count('"');
        var start = 0;
        for (var i = 0; i < line.Length; i++)
        {
            if (line[i] == '"') quotesAhead--;
            if (line[i] != ',' || quotesAhead % 2 != 0) continue;
            fields.Add(line[start..i]);
            start = i + 1;
        }
        fields.Add(line[start..]);
        return fields;
    }

    static object Cell(string field) => CSVData.Typed(field) ?? field.Trim('"');
}
