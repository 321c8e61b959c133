using System.Globalization;

namespace Vorniks;

/// <summary>
/// One row of a table; a cell is a number, a boolean or a text. Asking for a cell that is absent or of another kind logs an error
/// with its place and gives 0, false or "". Rows never change: all games of a process share them.
/// </summary>
/// <param name="source">The name of its file.</param>
/// <param name="line">From 1, as an editor counts; 0 when it is not one line of a file.</param>
public sealed class CSVData(IReadOnlyDictionary<string, object> data, string source = "A table", int line = 0)
{
    public const string NoSuchColumn = "#ERROR";

    /// <summary>For messages: "GameDesign/missions, row 7".</summary>
    public string Place => line > 0 ? $"{source}, row {line}" : source;

    /// <summary>Null for a number or a boolean, <see cref="NoSuchColumn"/> for an absent cell.</summary>
    public string? this[string key] => data.TryGetValue(key, out var cell) ? cell as string : NoSuchColumn;

    public bool ContainsKey(string key) => data.ContainsKey(key);
    public IEnumerable<string> GetKeys() => data.Keys;

    /// <summary>A double, a bool or a string; null for an absent cell.</summary>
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

    /// <summary>The number or boolean that a field spells, or else null.</summary>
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
