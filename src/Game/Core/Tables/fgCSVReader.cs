using System.Text;

namespace Vorniks;

/// <summary>Splits comma-separated text into lines of fields. Inside quotes, commas and line feeds are text, and "" is a quote.</summary>
public static class fgCSVReader
{
    /// <param name="index">From 0.</param>
    /// <param name="fields">The list is reused for the next line, so copy what you keep.</param>
    public delegate void LineReader(int index, List<string> fields);

    public static void LoadFromFile(string fileName, LineReader lineReader) => LoadFromString(File.ReadAllText(fileName), lineReader);

    public static void LoadFromString(string text, LineReader lineReader)
    {
        List<string> fields = [];
        var field = new StringBuilder();
        var index = 0;
        var isQuoted = false;
        for (var i = 0; i < text.Length; i++)
        {
            var isLast = i == text.Length - 1;
            switch (text[i])
            {
                case '\r':
                    break;
                case '"' when isQuoted && !isLast && text[i + 1] == '"':
                    field.Append(text[++i]);
                    break;
                case '"':
                    if (isQuoted && isLast) EndField();
                    isQuoted = !isQuoted;
                    break;
                case ',' when !isQuoted:
                    EndField();
                    if (isLast) EndField();
                    break;
                case '\n' when !isQuoted:
                    EndField();
                    lineReader(index++, fields);
                    fields.Clear();
                    break;
                default:
                    field.Append(text[i]);
                    break;
            }
        }
        if (field.Length > 0) EndField();
        if (fields.Count > 0) lineReader(index, fields);

        void EndField()
        {
            fields.Add(field.ToString());
            field.Clear();
        }
    }
}
