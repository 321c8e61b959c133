namespace Vorniks;

/// <summary>
/// Gathers the texts of all tables in a folder. Each has the column "Identifier", a column for every language that it is
/// translated into, and any others for notes. A backslash and an n are a line break.
/// </summary>
static class LocaleSources
{
    static readonly string[] Languages =
        ["de_DE", "en_US", "es_ES", "fr_FR", "it_IT", "ja_JP", "ko_KR", "pt_BR", "ru_RU", "zh_CN", "zh_TW"];

    public static LocaleFile Read(string folder)
    {
        Dictionary<string, string[]> texts = [];
        foreach (var file in Directory.GetFiles(folder, "*.csv").Order(StringComparer.Ordinal)) Read(file, texts);
        return new(Languages, texts);
    }

    static void Read(string file, Dictionary<string, string[]> texts)
    {
        int[] columns = [];
        var width = 0;
        fgCSVReader.LoadFromFile(file, (index, fields) =>
        {
            if (index == 0)
            {
                if (fields[0] != "Identifier" || !fields.Contains(LocaleFile.English))
                    throw Fault(index, $"The header must begin with Identifier and name {LocaleFile.English}.");
                (columns, width) = ([.. Languages.Select(language => fields.IndexOf(language))], fields.Count);
            }
            else if (fields.Count != width) throw Fault(index, $"The row has {fields.Count} cells and the header {width}.");
            else texts[fields[0]] = [.. columns.Select(column => column < 0 ? "" : fields[column].Replace("\\n", "\n"))];
        });

        InvalidDataException Fault(int index, string text) => new($"{file}({index + 1}): error: {text}");
    }
}
