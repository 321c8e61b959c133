using System.Globalization;

namespace Vorniks;

/// <summary>Every text that the player reads. A <see cref="Label"/> with a key asks here by itself and follows the language.</summary>
public static class Locale
{
    static readonly FileStreamOptions Reading = new() { BufferSize = 1 << 16, Share = FileShare.ReadWrite };

    public static IReadOnlyList<string> languages => Table.Languages;

    static LocaleTable Table => Shared.Made<LocaleTable>();

    /// <summary>Forgets what content packs have added, and keeps the language.</summary>
    public static void LoadLocale()
    {
        Table.Load(Resources.Parsed("Locale/Locale", static file => new LocaleFile(() => new FileStream(file, Reading))));
        Texts.Table = Table;
    }

    /// <summary>Null until a language is selected.</summary>
    public static string? GetCurrentLocale() => Table.Language;

    /// <param name="newLocale">Such as "de_DE"; null is the language of the computer, an unknown one is English.</param>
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

    // Some systems name the script there, alone or before the country.
    static bool WritesTraditionalChinese(string country) =>
        country is "TW" or "HK" or "MO" || country.StartsWith("HANT", StringComparison.Ordinal);

    public static string Get2LetterISOCodeForCurrentLocale() =>
        Table.Language is "fr_FR" or "de_DE" or "es_ES" or "it_IT" or "pt_BR" or "ru_RU" ? Table.Language[..2].ToUpperInvariant() : "EN";

    public static bool StringExists(string key) => Table.Find(key) != null;

    /// <summary>An unknown key comes back with a star, so that it is noticed on the screen.</summary>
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

    /// <param name="number">With its sign, if it shall have one.</param>
    public static string PercentText(string number) => GetString("PERCENT", number);

    /// <summary>For tools: what an English text, in any case, reads like in the selected language.</summary>
    public static IEnumerable<string> TranslationsOf(string english) => Table.KeysOf(english).Select(key => GetString(key));

    /// <summary>Takes in the texts of a content pack. Labels that are on the screen keep theirs.</summary>
    public static void AppendStrings(IEnumerable<CSVData> rows, bool overwrite)
    {
        foreach (var row in rows)
        {
            var key = TextOf(row, "Identifier");
            if (!overwrite && StringExists(key)) Log.Warning($"Locale id {key} already exists and overwrite was off.");
            else Table.Add(key, [.. languages.Select(language => TextOf(row, language).Replace("\\n", "\n"))]);
        }
    }

    // A monster may be called "404".
    static string TextOf(CSVData row, string column) => row[column] ?? $"{row.Cell(column)}";
}
