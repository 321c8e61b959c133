using System.Text;
using System.Text.RegularExpressions;

namespace Vorniks.Tests;

public sealed partial class TextDataTests : DataTest
{
    [Fact]
    public void A_key_stands_in_one_place() => ExpectUnique(TextRows, "Identifier");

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
}
