using System.Text.RegularExpressions;

namespace Vorniks;

/// <summary>One English text as it is in the tables, with the characters \n for each line break.</summary>
sealed record SourceText(string English, string Note);

/// <summary>Reads the English texts and their translations from the assets.</summary>
sealed partial class LocaleSources
{
    public static readonly string[] Languages =
        ["de_DE", "en_US", "es_ES", "fr_FR", "it_IT", "ja_JP", "ko_KR", "pt_BR", "ru_RU", "zh_CN", "zh_TW"];

    readonly string assets;

    public LocaleSources(string assets)
    {
        this.assets = assets;
        foreach (var file in Directory.GetFiles(Path.Combine(assets, "Locale"), "*.csv").Order(StringComparer.Ordinal))
            foreach (var row in Csv.Read(file, "Identifier", LocaleFile.English))
                English[row["Identifier"]] = new(row[LocaleFile.English], row.GetValueOrDefault("note", ""));
        foreach (var row in Csv.Read(Path.Combine(assets, "Services/products.csv"), "productName", "title", "description"))
        {
            English[$"product/{row["productName"]}/title"] = new(row["title"], "name, max 24; product of the store");
            English[$"product/{row["productName"]}/description"] = new(row["description"], "text, max 120; product of the store");
        }
        foreach (var name in (string[])["ksterms", "ksprivacy"])
            English[$"legal/{name}"] = new(File.ReadAllText(Path.Combine(assets, $"Texts/{name}.txt")).Replace("\n", "\\n"), "legal text");
        Translations = Languages.ToDictionary(language => language, language => Csv.ReadTexts(FileOf(language), language));
    }

    public Dictionary<string, SourceText> English { get; } = [];

    /// <summary>
    /// The translations by language and key. The entry for English contains the wording that the translations were made from.
    /// </summary>
    public Dictionary<string, Dictionary<string, string>> Translations { get; }

    public Dictionary<string, string> TranslatedFrom => Translations[LocaleFile.English];

    public string FileOf(string language) => Path.Combine(assets, "Translations", language + ".csv");

    public byte[] ToBytes() => LocaleFile.ToBytes(Languages, English.Keys.ToDictionary(
        key => key, key => Languages.Select(language => TextOf(key, language).Replace("\\n", "\n")).ToArray()));

    // The translation of an older wording is used until there is a new one, unless its placeholders differ from those of the new text.
    string TextOf(string key, string language)
    {
        var english = English[key].English;
        if (language == LocaleFile.English) return english;
        var translation = Translations[language].GetValueOrDefault(key, "");
        return PlaceholdersOf(translation).SetEquals(PlaceholdersOf(english)) ? translation : "";
    }

    static HashSet<string> PlaceholdersOf(string text) => [.. Placeholder().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Placeholder();
}
