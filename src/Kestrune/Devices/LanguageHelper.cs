namespace Kestrune;

public static class LanguageHelper
{
    // Each entry: the system's language code, the English name, and the publisher's code, which is left out if it is just the system's code
    // in capitals.
    const string Languages =
        "af Afrikaans,ar Arabic,eu Basque,be Belarusian BY,bg Bulgarian,ca Catalan,zh Chinese,cs Czech,da Danish,nl Dutch,en English," +
        "et Estonian,fo Faroese,fi Finnish,fr French,de German,el Greek,he Hebrew IW,hu Hungarian,is Icelandic,id Indonesian IN," +
        "it Italian,ja Japanese,ko Korean,lv Latvian,lt Lithuanian,no Norwegian,nb Norwegian NO,nn Norwegian NO,pl Polish," +
        "pt Portuguese,ro Romanian,ru Russian,sr SerboCroatian SH,hr SerboCroatian SH,bs SerboCroatian SH,sk Slovak,sl Slovenian," +
        "es Spanish,sv Swedish,th Thai,tr Turkish,uk Ukrainian,vi Vietnamese";

    /// <summary>For example "English"; "Unknown" if the publisher does not list the language.</summary>
    public static string SystemLanguageName => SystemLanguage?[1] ?? "Unknown";

    static string[]? SystemLanguage =>
        Array.Find(Languages.Split(','), entry => entry.StartsWith(Device.Language + " ", StringComparison.Ordinal))?.Split(' ');

    /// <summary>In capitals; "EN" if the publisher does not list the language.</summary>
    public static string Get2LetterISOCodeFromSystemLanguage() => SystemLanguage switch
    {
        [_, _, var code] => code,
        [var code, _] => code.ToUpperInvariant(),
        _ => "EN",
    };
}
