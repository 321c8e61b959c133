using System.Globalization;
using System.Text;

namespace Vorniks.Backend;

/// <summary>Cleans up text that people write for others to read.</summary>
public static class PlayerText
{
    public const int LongestName = 18;

    /// <summary>Only the names of computer-played hunters contain this character.</summary>
    public const string HunterMark = "¤";

    /// <summary>Removes angle brackets, control characters and those that change the writing direction; trims and cuts the text.</summary>
    public static string Clean(string text, int longest)
    {
        var clean = new StringBuilder();
        foreach (var letter in text.Trim().EnumerateRunes().Where(IsShown).Take(longest)) clean.Append(letter.ToString());
        return clean.ToString().Trim();
    }

    public static string Name(string text) => Clean(text.Replace(HunterMark, ""), LongestName);

    static bool IsShown(Rune letter) => letter.Value is not ('<' or '>') && Rune.GetUnicodeCategory(letter)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);
}
