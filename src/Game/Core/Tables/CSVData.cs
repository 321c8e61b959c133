using System.Globalization;

namespace Vorniks;

/// <summary>
/// One row of a table. Each cell is a number, a boolean or a string. Reading a cell that is missing or of another type logs an error that
/// names the place, and returns 0, false or "". Rows never change, because all games of a process share them.
/// </summary>
/// <param name="source">The name of the table's file.</param>
/// <param name="line">The line number from 1, as in an editor; 0 if the row is not a single line of a file.</param>
public sealed class CSVData(IReadOnlyDictionary<string, object> data, string source = "A table", int line = 0)
{
    public const string NoSuchColumn = "#ERROR";

    /// <summary>For messages: "GameDesign/missions, row 7".</summary>
    public string Place => line > 0 ? $"{source}, row {line}" : source;

    /// <summary>Returns null for a number or a boolean, and <see cref="NoSuchColumn"/> for a missing cell.</summary>
    public string? this[string key] => data.TryGetValue(key, out var cell) ? cell as string : NoSuchColumn;

    public bool ContainsKey(string key) => data.ContainsKey(key);
    public IEnumerable<string> GetKeys() => data.Keys;

    /// <summary>Returns a double, a bool or a string; null for a missing cell.</summary>
    public object? Cell(string key) => data.GetValueOrDefault(key);

    public string StringValue(string key) => Cell(key) as string ?? Damaged(key, "a text", "");

    public double DoubleValue(string key) => Cell(key) switch
    {
        double number => number,
        "" => 0,
        _ => Damaged(key, "a number", 0),
    };

    public int IntValue(string key) => (int)DoubleValue(key);

    public bool BoolValue(string key) => Cell(key) switch
    {
        bool truth => truth,
        double number => number != 0,
        string text => text is ['t' or 'T' or 'y' or 'Y', ..],
        _ => Damaged(key, "yes or no", false),
    };

    /// <summary>Returns the number or boolean that a field contains, or null if it is neither.</summary>
    internal static object? Typed(string field)
    {
        if (double.TryParse(field, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        return bool.TryParse(field, out var truth) ? truth : null;
    }

    T Damaged<T>(string key, string expected, T standIn)
    {
        var found = Cell(key) is { } cell ? $"\"{cell}\"" : "no such cell";
        Log.Error($"{Place}, column \"{key}\": expected {expected}, found {found}.");
        return standIn;
    }
}
