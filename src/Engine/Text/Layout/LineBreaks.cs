using System.Text;

namespace Vorniks.Engine;

/// <summary>Where a line may end, other than at every space.</summary>
static class LineBreaks
{
    const string Opening = "（「『【〈《([“‘«+＋第";
    const string Closing = "、。，．！？：；％）」』】〉》・ー々〜～…—ぁぃぅぇぉっゃゅょァィゥェォッャュョ)],.!?:;%”’»";

    const string Stops = "、。，！？：；）」』】…";
    const string Particles = "はがをにでともへのてたるうくずねよかな";

    /// <summary>
    /// Chinese and Japanese have no spaces, but keep a number with its counter and a foreign word in one piece. Korean has spaces, and
    /// keeps its words.
    /// </summary>
    static bool MayBreakBetween(Rune left, Rune right) =>
        (IsUnspaced(left) || IsUnspaced(right)) && !IsAmong(Opening, left) && !IsAmong(Closing, right)
        && !(IsKatakana(right) ? IsKatakana(left) : Rune.IsDigit(left));

    /// <summary>
    /// What two letters with a break between them make of the first. Japanese turns from a particle or an ending to the next word,
    /// which finds most phrases without a dictionary.
    /// </summary>
    public static LetterKind KindBetween(Rune left, Rune right) =>
        !MayBreakBetween(left, right) ? LetterKind.Ordinary
        : IsAmong(Stops, left) ? LetterKind.EndsClause
        : IsAmong(Particles, left) && right.Value is < 0x3040 or > 0x309f ? LetterKind.EndsPhrase
        : LetterKind.MayEndLine;

    /// <summary>
    /// French sets a space inside its quotes and before these marks, which must not leave them alone on a line. No Russian line begins
    /// with a dash.
    /// </summary>
    public static bool HoldsSpaceBefore(Rune mark) => IsAmong("!?:;%»—", mark);

    /// <summary>Nor does a Russian line end with a word of one letter. "с" is left out: after a number it means seconds.</summary>
    public static bool HoldsSpaceAfter(Rune beforeMark, Rune mark) =>
        mark.Value == '«' || IsAmong("авикоуАВИКОУ", mark) && !Rune.IsLetterOrDigit(beforeMark);

    static bool IsUnspaced(Rune rune) => rune.Value is >= 0x3000 and <= 0x312f or >= 0x3400 and <= 0x9fff or >= 0xff01 and <= 0xff9f;

    static bool IsKatakana(Rune rune) => rune.Value is >= 0x30a1 and <= 0x30fa or 'ー';

    static bool IsAmong(string marks, Rune rune) => rune.IsBmp && marks.Contains((char)rune.Value);
}
