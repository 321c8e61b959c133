using System.Text.RegularExpressions;

namespace Vorniks;

/// <summary>Keeps rude words out of names. Only whole words count, so that Cassandra may keep hers.</summary>
public static partial class BadWordFilter
{
    static HashSet<string>? List =>
        Resources.Parsed("Texts/badwords", static file => File.ReadLines(file).ToHashSet(StringComparer.OrdinalIgnoreCase));

    /// <summary>A star for each letter of a listed word.</summary>
    public static string ReplaceAll(string text) =>
        Word().Replace(text, word => List?.Contains(word.Value) == true ? new string('*', word.Length) : word.Value);

    // A capital after small letters begins a new word, as in "BigWord".
    [GeneratedRegex(@"\p{Lu}?\p{Ll}+|\p{Lu}+(?!\p{Ll})")]
    private static partial Regex Word();
}
