using System.Text;
using System.Text.RegularExpressions;

namespace Vorniks.Tests;

public sealed partial class TextDataTests : DataTest
{
    [Fact]
    public void Each_text_key_is_defined_only_once() => ExpectUnique(TextRows, "Identifier");

    [Fact]
    public void Texts_are_tidy_and_as_short_as_their_note_says()
    {
        foreach (var row in TextRows)
        {
            var text = row["en_US"];
            row.Expect(text != "" && text == text.Trim() && !text.Contains("  "), $"{row.Id} is empty or has stray blanks");
            row.Expect(CanBeFilled(text), $"{row.Id} has a stray brace");
            row.Expect(Placeholders(text).Index().All(place => place.Index == place.Item), $"{row.Id} leaves out a placeholder");
            if (Width().Match(row["note"]) is not { Success: true } width) continue;
            var length = text.Replace("\\n", "").Length;
            row.Expect(length <= int.Parse(width.Groups[1].Value), $"{row.Id} has {length} letters, {width.Value}");
        }
    }

    [Fact]
    public void The_texts_that_the_game_fills_take_its_values()
    {
        foreach (var values in (int[])[0, 1, 2, 3, 4, 6])
            foreach (var key in Known($"texts with {values} values")) ExpectText(At("Locale"), key, values);
    }

    [Fact]
    public void Every_key_that_the_code_spells_out_has_a_text()
    {
        var keys = TextRows.Select(row => row.Id).ToHashSet();
        foreach (var (place, key) in SpelledInCode(SpelledKey())) place.Expect(keys.Contains(key), $"there is no text \"{key}\"");
    }

    // The code may contain a whole key, join it from two strings ("PORTRAIT_" and an id), or interpolate it ("AD_CARD_{advert}_NAME").
    [Fact]
    public void Every_text_is_asked_for_somewhere()
    {
        var cells = ((string[])["GameDesign", "Services"])
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(Assets, folder), "*", SearchOption.AllDirectories))
            .SelectMany(file => File.ReadAllText(file).Split([',', '"', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries));
        var words = SpelledInCode(BetweenQuotes()).Select(spelled => spelled.Name).Concat(cells).Concat(KnownNames)
            .ToHashSet(StringComparer.OrdinalIgnoreCase);
        var forms = SpelledInCode(KeyWithHoles()).Select(spelled => Hole().Replace(spelled.Name, ".+")).Distinct()
            .Where(form => form.Count(char.IsLetter) > 2).Select(form => new Regex($"^{form}$")).ToList();

        foreach (var row in TextRows)
            row.Expect(words.Contains(row.Id) || forms.Exists(form => form.IsMatch(row.Id)) || IsJoined(row.Id),
                $"neither code nor tables ask for {row.Id}: delete it, with its translations");

        bool IsJoined(string key) =>
            Enumerable.Range(1, key.Length - 1).Any(middle => words.Contains(key[..middle]) && words.Contains(key[middle..]));
    }

    [Theory]
    [InlineData("Texts/ksterms.txt")]
    [InlineData("Texts/ksprivacy.txt")]
    public void Legal_texts_are_there(string file)
    {
        var text = File.ReadAllText(Path.Combine(Assets, file));
        At(file).Expect(text.Length >= 200 && text.Split('\n').All(line => line.Length != 1), "it is too short, or a line is");
    }

    static bool CanBeFilled(string text) => Record.Exception(() => CompositeFormat.Parse(text)) == null;

    [GeneratedRegex(@"\bmax (\d+)")]
    private static partial Regex Width();

    [GeneratedRegex(@"Locale\.GetString\(""([^""]+)""[,)]")]
    private static partial Regex SpelledKey();

    [GeneratedRegex(@"(?<="")([^""]+)(?="")")]
    private static partial Regex BetweenQuotes();

    [GeneratedRegex(@"\$""((?:[A-Z\d_]|\{[^}]*\})+)""")]
    private static partial Regex KeyWithHoles();

    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Hole();
}
