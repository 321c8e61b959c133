using System.Collections;

namespace Vorniks.Tests;

/// <summary>A file of rows, and the rules that concern it as a whole.</summary>
public sealed class DataTable : Place, IEnumerable<DataRow>
{
    readonly List<DataRow> rows = [];

    /// <param name="header">Empty if the file begins with a header.</param>
    public DataTable(string folder, string file, string[] header, List<string> faults) : base(file, faults)
    {
        Header = header;
        fgCSVReader.LoadFromFile(Path.Combine(folder, file), (index, cells) =>
        {
            var row = new DataRow($"{file}, row {index + 1}", Header, [.. cells], faults);
            if (Header is []) Header = [.. cells];
            else if (row.Expect(cells.Count == Header.Length, $"it has {cells.Count} cells and the header {Header.Length}")) rows.Add(row);
        });
    }

    public string[] Header { get; private set; }

    public string[] Column(string column) => [.. rows.Select(row => row[column])];

    public void ExpectNumbers(params string[] columns) => rows.ForEach(row => Array.ForEach(columns, column => row.Number(column)));
    public void ExpectWholes(params string[] columns) => rows.ForEach(row => Array.ForEach(columns, column => row.Whole(column)));

    /// <summary>Expects each of these names exactly once, and no others.</summary>
    public void ExpectExactly(string column, IEnumerable<string> names)
    {
        var left = names.ToHashSet();
        foreach (var row in rows) row.Expect(left.Remove(row[column]), $"{column} \"{row[column]}\" is unknown or stands twice");
        ExpectAll(column, [], left);
    }

    public void ExpectCounting(string column, int first)
    {
        foreach (var (index, row) in rows.Index()) row.Expect(row.Whole(column) == first + index, $"{column} must be {first + index}");
    }

    public void ExpectRising(string column) => ExpectOrder(column, "rise", (before, after) => after > before);

    public void ExpectOrder(string column, string verb, Func<double, double, bool> follows)
    {
        foreach (var (before, row) in rows.Zip(rows.Skip(1)))
            row.Expect(follows(before.Number(column), row.Number(column)), $"{column} must {verb} from row to row");
    }

    public void ExpectRows(int count, string reason) => Expect(rows.Count == count, $"it has {rows.Count} rows, not {count}: {reason}");

    public IEnumerator<DataRow> GetEnumerator() => rows.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
