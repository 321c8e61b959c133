namespace Vorniks.Tests;

/// <summary>A row of a table as it is in the file. Reading a cell as a number or a string also checks that it is one.</summary>
public sealed class DataRow(string name, string[] header, string[] cells, List<string> faults) : Place(name, faults)
{
    public string Id => cells[0];

    public string this[string column] =>
        Expect(header.Contains(column), $"there is no column \"{column}\"") ? cells[Array.IndexOf(header, column)] : "";

    public double Number(string column)
    {
        Expect(double.TryParse(this[column], out var number), $"{column} is \"{this[column]}\", which is no number");
        return number;
    }

    public int Whole(string column)
    {
        Expect(int.TryParse(this[column], out var number), $"{column} is \"{this[column]}\", which is no whole number");
        return number;
    }

    public bool Truth(string column)
    {
        Expect(bool.TryParse(this[column], out var truth), $"{column} is \"{this[column]}\", which is neither true nor false");
        return truth;
    }

    /// <summary>
    /// Returns a cell as a string, which must not look like a number or a boolean, because the game would read it as one.
    /// </summary>
    public string Text(string column)
    {
        Expect(this[column] != "" && CSVData.Typed(this[column]) == null, $"{column} is \"{this[column]}\", which is no text");
        return this[column];
    }

    /// <summary>Returns the cells of these columns that are not empty.</summary>
    public string[] Filled(IEnumerable<string> columns) => [.. columns.Where(column => this[column] != "").Select(Text)];

    public int Within(string column, int least, int most = int.MaxValue)
    {
        var range = most == int.MaxValue ? $"at least {least}" : $"from {least} to {most}";
        Expect(Whole(column) >= least && Whole(column) <= most, $"{column} is {this[column]} and must be {range}");
        return Math.Clamp(Whole(column), least, most);
    }
}
