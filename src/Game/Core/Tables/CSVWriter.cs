using System.Text;

namespace Vorniks;

/// <summary>
/// Writes a table for <see cref="CSVReadAction"/>. First write the columns, then call <see cref="FinishLine"/>, write the rows, and flush.
/// </summary>
/// <param name="filePath">A file on this machine.</param>
public sealed class CSVWriter(string filePath)
{
    readonly List<string> header = [];
    readonly StringBuilder text = new();

    public void WriteField(string field)
    {
        if (header.Contains(field))
        {
            Log.Error("field already exists!");
            return;
        }
        if (header.Count > 0) text.Append(',');
        header.Add(field);
        text.Append(Quoted(field));
    }

    public void FinishLine() => text.Append("\r\n");

    /// <param name="values">The cells by column. Columns that are left out stay empty.</param>
    public void WriteLineWithDictionary(IReadOnlyDictionary<string, string> values)
    {
        text.AppendJoin(',', header.Select(column => Quoted(values.GetValueOrDefault(column, ""))));
        FinishLine();
    }

    public void Flush() => SafeFile.Replace(filePath, Encoding.UTF8.GetBytes(text.ToString()));

    static string Quoted(string value) => value.AsSpan().ContainsAny(",\"\n") ? $"\"{value.Replace("\"", "\"\"")}\"" : value;
}
