using System.Globalization;

namespace Vorniks;

/// <summary>The texts of one game: those that its content packs have added, and the shipped file that all games share.</summary>
sealed class LocaleTable : ITextTable
{
    readonly Dictionary<string, string[]> added = [];
    LocaleFile? shipped;
    IReadOnlyDictionary<string, string>? currentTexts;
    int column = -1;

    public string[] Languages { get; private set; } = [LocaleFile.English];

    /// <summary>Null until a language is selected.</summary>
    public string? Language { get; private set; }

    public IFormatProvider Numbers { get; private set; } = CultureInfo.InvariantCulture;

    public string? Find(string key) => column < 0 ? null : added.GetValueOrDefault(key)?[column] ?? currentTexts?.GetValueOrDefault(key);

    public IEnumerable<string> KeysOf(string english) =>
        shipped?.TextsIn(LocaleFile.English).Where(text => text.Value.Equals(english, StringComparison.OrdinalIgnoreCase))
            .Select(text => text.Key) ?? [];

    /// <param name="translations">In the order of <see cref="Languages"/>.</param>
    public void Add(string key, string[] translations) => added[key] = translations;

    public void Load(LocaleFile? file)
    {
        (shipped, Languages) = (file, file?.Languages ?? [LocaleFile.English]);
        added.Clear();
        if (Language != null) Select(Language);
    }

    public void Select(string language)
    {
        Language = Languages.Contains(language) ? language : LocaleFile.English;
        (column, currentTexts) = (Array.IndexOf(Languages, Language), shipped?.TextsIn(Language));
        var thousand = Find("NUMBER_PATTERN") ?? "1,000";
        Numbers = new NumberFormatInfo { NumberGroupSeparator = thousand.Substring(thousand.IndexOf('1') + 1, 1) };
    }
}
