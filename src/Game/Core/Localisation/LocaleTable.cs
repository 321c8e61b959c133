namespace Vorniks;

/// <summary>One game's texts: what its content packs have added, over the shipped file that all games share.</summary>
sealed class LocaleTable : ITextTable
{
    static readonly LocaleFile NoTexts = new([LocaleFile.English], new Dictionary<string, string[]>());

    readonly Dictionary<string, string[]> added = [];
    LocaleFile shipped = NoTexts;
    int column = -1;

    public string[] Languages => shipped.Languages;

    /// <summary>Null until one is selected.</summary>
    public string? Language { get; private set; }

    public string? Find(string key) => column < 0 ? null : Translations(key)?[column];

    /// <summary>In the order of <see cref="Languages"/>.</summary>
    public string[]? Translations(string key) => added.GetValueOrDefault(key) ?? shipped.Texts.GetValueOrDefault(key);

    public void Add(string key, string[] translations) => added[key] = translations;

    public void Load(LocaleFile? file)
    {
        shipped = file ?? NoTexts;
        added.Clear();
        if (Language != null) Select(Language);
    }

    public void Select(string language)
    {
        Language = Languages.Contains(language) ? language : LocaleFile.English;
        column = Array.IndexOf(Languages, Language);
    }
}
