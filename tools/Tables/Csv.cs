namespace Vorniks;

/// <summary>Reads and writes tables with a header.</summary>
static class Csv
{
    /// <summary>Returns the cells of each row by the names of their columns.</summary>
    /// <param name="needed">The columns that the table must have.</param>
    public static List<Dictionary<string, string>> Read(string file, params string[] needed)
    {
        List<Dictionary<string, string>> rows = [];
        string[] header = [];
        fgCSVReader.LoadFromFile(file, (index, cells) =>
        {
            if (index == 0) header = [.. cells];
            if (needed.Except(header).Any()) throw Fault(index, $"The header must name {string.Join(" and ", needed)}.");
            if (cells.Count != header.Length) throw Fault(index, $"The row has {cells.Count} cells and the header {header.Length}.");
            if (index > 0) rows.Add(header.Zip(cells).ToDictionary());
        });
        return rows;

        InvalidDataException Fault(int index, string text) => new($"{file}({index + 1}): error: {text}");
    }

    /// <summary>The texts of a language's column that are not empty, by key.</summary>
    public static Dictionary<string, string> ReadTexts(string file, string language)
    {
        Dictionary<string, string> texts = [];
        foreach (var row in Read(file, "Identifier", language).Where(row => row[language] != "")) texts[row["Identifier"]] = row[language];
        return texts;
    }

    public static string Line(params string[] cells) =>
        string.Join(',', cells.Select(cell => cell.AsSpan().ContainsAny(',', '"') ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell));
}
