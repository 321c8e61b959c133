using System.Text.RegularExpressions;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>
/// In many languages a word changes with its number, so the number belongs in a placeholder of the translated text, not beside it.
/// </summary>
public sealed partial class WordedNumbersTests
{
    const char Begin = '⟦', End = '⟧', Word = '¶';

    /// <summary>The "ouch" of a monster that was hurt by thorns. Unlike other words, it never changes with the number before it.</summary>
    const string Exclamation = "THORNS";

    // Marks the German texts, because samples find their buttons by the English ones.
    static readonly LocaleFile Marked = MarkedTexts();

    [Fact]
    public void No_code_puts_a_number_beside_a_translated_word() => SampleTests.CheckEverySample((sample, game, faults) =>
    {
        game.World.Enter();
        Shared.Made<LocaleTable>().Load(Marked);
        game.Speak("de_DE");
        sample.Open(game);
        foreach (var label in game.Labels)
        {
            var text = label.ShownText;
            if (!text.Contains(Begin)) continue;
            while (Translated().Replace(text, $"{Word}") is var outer && outer != text) text = outer;
            if (NumberBesideWord().IsMatch(text)) faults.Add($"{label} glues \"{label.ShownText}\"");
        }
    });

    static LocaleFile MarkedTexts()
    {
        using var game = new HeadlessGame();
        var texts = new LocaleFile(() => File.OpenRead(Resources.FindFile("Locale/Locale")!)).TextsIn(LocaleFile.English);
        var bytes = LocaleFile.ToBytes([LocaleFile.English, "de_DE"],
            texts.ToDictionary(text => text.Key, text => (string[])[text.Value, Mark(text.Key, text.Value)]));
        return new(() => new MemoryStream(bytes));

        static string Mark(string key, string text) => key == Exclamation ? text : Begin + text + End;
    }

    [GeneratedRegex("⟦[^⟦⟧]*⟧")]
    private static partial Regex Translated();

    // A space, a line break or a slash does not separate a number from a word. A colon would, but its place differs between languages.
    [GeneratedRegex(@"\d\w*%?[\s/]*¶|¶[\s/]*[-+x]?\d|¶[:：]")]
    private static partial Regex NumberBesideWord();
}
