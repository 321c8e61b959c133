namespace Vorniks;

/// <summary>Lists the texts that still need a translation, and takes in what the translators deliver. See docs/languages.md.</summary>
sealed class TranslatorsDesk(LocaleSources sources)
{
    static readonly string[] Foreign = [.. LocaleSources.Languages.Except([LocaleFile.English])];

    /// <summary>A table of the texts that lack a translation, or were reworded since they were translated.</summary>
    public IEnumerable<string> OpenWork()
    {
        yield return Csv.Line("Identifier", LocaleFile.English, "note", "was", "lacking in");
        foreach (var (key, text) in sources.English.Where(text => !IsForDevelopers(text.Key)))
        {
            var was = sources.TranslatedFrom.GetValueOrDefault(key, text.English);
            var lacking = Foreign.Where(language => !sources.Translations[language].ContainsKey(key)).ToArray();
            if (was == text.English && lacking is []) continue;
            var where = lacking.Length == Foreign.Length ? "all" : string.Join(' ', lacking);
            yield return Csv.Line(key, text.English, text.Note, was == text.English ? "" : was, where);
        }
    }

    /// <summary>
    /// Takes in the files of a folder whose names are those of our languages, and drops the translations of texts that no longer exist.
    /// </summary>
    /// <returns>A message for everything that could not be taken in.</returns>
    public List<string> Take(string folder)
    {
        string[] names = Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.csv").Select(Path.GetFileNameWithoutExtension)!] : [];
        var delivered = names.Intersect(Foreign)
            .ToDictionary(language => language, language => Csv.ReadTexts(Path.Combine(folder, language + ".csv"), language));
        foreach (var key in delivered.Values.SelectMany(texts => texts.Keys).Intersect(sources.English.Keys)) Renew(key);
        foreach (var (language, texts) in delivered)
            foreach (var (key, text) in texts) sources.Translations[language][key] = text;
        foreach (var language in LocaleSources.Languages) Write(language);
        if (delivered.Count == 0) return [$"{folder} has no {Foreign[0]}.csv or the like: nothing was taken."];
        return
        [
            .. names.Except(Foreign).Order().Select(name => $"{name}.csv was not taken: the names are {string.Join(", ", Foreign)}."),
            .. from file in delivered
               from key in file.Value.Keys.Except(sources.English.Keys)
               select $"{file.Key}.csv: there is no text {key}.",
        ];
    }

    static bool IsForDevelopers(string key) => key.StartsWith("GALLERY_") || key.StartsWith("CHEAT_");

    // Removes all old translations of a reworded text. A language that does not deliver a new one then stays on the list of open work.
    void Renew(string key)
    {
        var english = sources.English[key].English;
        if (sources.TranslatedFrom.GetValueOrDefault(key) == english) return;
        foreach (var texts in sources.Translations.Values) texts.Remove(key);
        sources.TranslatedFrom[key] = english;
    }

    void Write(string language)
    {
        var texts = sources.Translations[language];
        var rows = sources.English.Keys.Where(texts.ContainsKey).Select(key => Csv.Line(key, texts[key]) + "\n");
        File.WriteAllText(sources.FileOf(language), Csv.Line("Identifier", language) + "\n" + string.Concat(rows));
    }
}
