using System.Globalization;

namespace Vorniks;

/// <summary>
/// All texts that the player reads. A <see cref="Label"/> with a key looks up its own text, and does so again when the language changes.
/// </summary>
public static class Locale
{
    static readonly FileStreamOptions Reading = new() { BufferSize = 1 << 16, Share = FileShare.ReadWrite };

    public static IReadOnlyList<string> languages => Table.Languages;

    static LocaleTable Table => Shared.Made<LocaleTable>();

    /// <summary>Loads the shipped texts and drops those of content packs. The selected language stays.</summary>
    public static void LoadLocale()
    {
        Table.Load(Resources.Parsed("Locale/Locale", static file => new LocaleFile(() => new FileStream(file, Reading))));
        Texts.Table = Table;
    }

    /// <summary>Null until a language is selected.</summary>
    public static string? GetCurrentLocale() => Table.Language;

    /// <param name="newLocale">Such as "de_DE". Null selects the computer's language, and an unknown locale selects English.</param>
    public static void SetLocale(string? newLocale)
    {
        Log.Info("Set locale: " + newLocale);
        if (newLocale == null)
        {
            newLocale = DetectLocale();
            Log.Info("Detect locale: " + newLocale);
        }
        if (newLocale == Table.Language) return;
        Table.Select(newLocale);
        Texts.Refresh();
        NotificationCenter.PostNotification("localeChanged", Table.Language);
    }

    public static void SetNextLocale() => SetLocale(languages[(Array.IndexOf(Table.Languages, Table.Language) + 1) % languages.Count]);

    public static string DetectLocale() => Device.Language switch
    {
        "zh" => WritesTraditionalChinese(Device.Country) ? "zh_TW" : "zh_CN",
        "fr" => "fr_FR",
        "de" => "de_DE",
        "it" => "it_IT",
        "ja" => "ja_JP",
        "ko" => "ko_KR",
        "pt" => "pt_BR",
        "ru" => "ru_RU",
        "es" => "es_ES",
        _ => LocaleFile.English,
    };

    // Some systems put the writing system, such as "Hant", into the country field, alone or before the country.
    static bool WritesTraditionalChinese(string country) =>
        country is "TW" or "HK" or "MO" || country.StartsWith("HANT", StringComparison.Ordinal);

    public static string Get2LetterISOCodeForCurrentLocale() =>
        Table.Language is "fr_FR" or "de_DE" or "es_ES" or "it_IT" or "pt_BR" or "ru_RU" ? Table.Language[..2].ToUpperInvariant() : "EN";

    public static bool StringExists(string key) => Table.Find(key) != null;

    /// <summary>The text for this key. An unknown key is returned with an asterisk, so that the mistake shows on the screen.</summary>
    public static string GetString(string? key)
    {
        if (key != null) return Table.Find(key) ?? key + "*";
        ExceptionHook.Report("Null key requested from poor Locale.");
        return "";
    }

    public static string GetString(string? key, params ReadOnlySpan<object?> values) =>
        string.Format(CultureInfo.InvariantCulture, GetString(key), values);

    /// <summary>Day, month and year in the order of the language.</summary>
    public static string DateText(DateTime date) => date.ToString(GetString("DATE_PATTERN"), CultureInfo.InvariantCulture);

    /// <summary>A whole amount in full, such as 17,500.</summary>
    public static string NumberText(double number) => Math.Truncate(number).ToString("N0", Table.Numbers);

    /// <param name="number">With a sign, if one should be shown.</param>
    public static string PercentText(string number) => GetString("PERCENT", number);

    /// <summary>For tools: returns the translations of an English text into the selected language. Case is ignored.</summary>
    public static IEnumerable<string> TranslationsOf(string english) => Table.KeysOf(english).Select(key => GetString(key));

    /// <summary>Adds the texts of a content pack. Labels that are already on the screen keep their old text.</summary>
    public static void AppendStrings(IEnumerable<CSVData> rows, bool overwrite)
    {
        foreach (var row in rows)
        {
            var key = TextOf(row, "Identifier");
            if (!overwrite && StringExists(key)) Log.Warning($"Locale id {key} already exists and overwrite was off.");
            else Table.Add(key, [.. languages.Select(language => TextOf(row, language).Replace("\\n", "\n"))]);
        }
    }

    // A monster may be called "404", which the table reads as a number.
    static string TextOf(CSVData row, string column) => row[column] ?? $"{row.Cell(column)}";
}
