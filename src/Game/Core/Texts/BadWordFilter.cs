using System.Text.RegularExpressions;

namespace Vorniks;

/// <summary>Keeps rude words out of names. Only whole words count, so that Cassandra may keep her name.</summary>
public static partial class BadWordFilter
{
    static HashSet<string>? List =>
        Resources.Parsed("Texts/badwords", static file => File.ReadLines(file).ToHashSet(StringComparer.OrdinalIgnoreCase));

    /// <summary>Replaces each letter of a listed word with a star.</summary>
    public static string ReplaceAll(string text) =>
        Word().Replace(text, word => List?.Contains(word.Value) == true ? new string('*', word.Length) : word.Value);

    // A capital letter after small ones begins a new word, as in "BigWord".
    [GeneratedRegex(@"\p{Lu}?\p{Ll}+|\p{Lu}+(?!\p{Ll})")]
    private static partial Regex Word();
}
