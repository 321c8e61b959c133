using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed partial class TranslationDataTests : DataTest
{
    public static readonly string[] Languages = [.. TablesIn("Translations").Select(path => path.Split('/')[^1]).Except(["en_US"])];

    Dictionary<string, string> TranslatedFrom => TextsOf("en_US");

    static IEnumerable<(string Name, JsonNode Texts)> News =>
        from item in JsonNode.Parse(File.ReadAllText(Path.Combine(Assets, "Services/news.json")))!["news"]!.AsArray()
        from text in item["strings"]!.AsObject()
        where (string?)text.Value["en_US"] != ""
        select ($"{text.Key} of {item["id"]}", text.Value);

    [Fact]
    public void Every_text_is_translated_from_its_present_wording()
    {
        var english = new LocaleFile(() => File.OpenRead(Path.Combine(Assets, "Locale/Locale.bytes"))).TextsIn("en_US")
            .Where(text => !text.Key.StartsWith("GALLERY_") && !text.Key.StartsWith("CHEAT_")).ToDictionary();
        foreach (var (key, was) in TranslatedFrom)
            At("Translations/en_US").Expect(english.GetValueOrDefault(key) == was.Replace("\\n", "\n"), $"{key} is reworded or gone");
        foreach (var language in Languages)
        {
            foreach (var key in english.Keys.Except(TextsOf(language).Keys)) At($"Translations/{language}").Fail($"{key} is lacking");
            foreach (var (name, texts) in News) At("news.json").Expect(texts[language] != null, $"{name} is lacking in {language}");
        }
    }

    [Fact]
    public void A_translation_has_the_placeholders_and_tags_of_its_English()
    {
        var english = TranslatedFrom;
        foreach (var language in Languages)
            foreach (var row in Read($"Translations/{language}"))
            {
                if (!row.Expect(english.TryGetValue(row.Id, out var source), $"{row.Id} is not in Translations/en_US")) continue;
                row.Expect(MarkupOf(row[language]).SetEquals(MarkupOf(source!)),
                    $"{row.Id} has other placeholders or tags than \"{source}\"");
                row.Expect(Record.Exception(() => CompositeFormat.Parse(row[language])) == null, $"{row.Id} has a stray brace");
            }
    }

    [Fact]
    public void The_fonts_have_every_letter()
    {
        using var game = new HeadlessGame();
        foreach (var language in Languages)
        {
            game.Speak(language);
            var texts = TextsOf(language).Values.Concat(News.Select(news => (string?)news.Texts[language]));
            var letters = string.Concat(texts).EnumerateRunes().Distinct().ToArray();
            foreach (var font in (string[])[Theme.Body.Font, Theme.Label.Font])
                foreach (var letter in letters.Concat(letters.Select(Rune.ToUpperInvariant)))
                    At($"Translations/{language}").Expect(Texts.CanShow(font, letter), $"{font} cannot show \"{letter}\"");
        }
    }

    [Fact]
    public void Every_language_writes_day_month_and_year()
    {
        foreach (var language in Languages)
            Assert.Equal(["MM", "dd", "yyyy"], TextsOf(language)["DATE_PATTERN"].Split('.', '/', '-').Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Every_language_parts_thousands_by_one_sign() =>
        Assert.All(Languages, language => Assert.Matches(@"^1\D000$", TextsOf(language)["NUMBER_PATTERN"]));

    Dictionary<string, string> TextsOf(string language) =>
        Read($"Translations/{language}").ToDictionary(row => row.Id, row => row[language]);

    static HashSet<string> MarkupOf(string text) => [.. Markup().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{\d[^}]*\}|</?(color|size)[^>]*>")]
    private static partial Regex Markup();
}
