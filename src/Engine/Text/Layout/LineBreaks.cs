using System.Text;

namespace Vorniks.Engine;

/// <summary>Decides where a line may end other than at a space, and at which spaces it must not end.</summary>
static class LineBreaks
{
    const string Opening = "（「『【〈《([“‘«+＋第";
    const string Closing = "、。，．！？：；％）」』】〉》・ー々〜～…—ぁぃぅぇぉっゃゅょァィゥェォッャュョ)],.!?:;%”’»";

    const string Stops = "、。，！？：；）」』】…";
    const string Particles = "はがをにでともへのてたるうくずねよかな";

    /// <summary>
    /// Chinese and Japanese have no spaces, and break between most characters, but not between a number and its counter or inside a foreign
    /// word. Korean has spaces, and breaks only there.
    /// </summary>
    static bool MayBreakBetween(Rune left, Rune right) =>
        (IsUnspaced(left) || IsUnspaced(right)) && !IsAmong(Opening, left) && !IsAmong(Closing, right)
        && !(IsKatakana(right) ? IsKatakana(left) : Rune.IsDigit(left));

    /// <summary>
    /// The kind of the left letter, given the letter that follows it. In Japanese, a phrase usually ends where a particle or an ending is
    /// followed by a character that is not hiragana, so most phrases are found without a dictionary.
    /// </summary>
    public static LetterKind KindBetween(Rune left, Rune right) =>
        !MayBreakBetween(left, right) ? LetterKind.Ordinary
        : IsAmong(Stops, left) ? LetterKind.EndsClause
        : IsAmong(Particles, left) && right.Value is < 0x3040 or > 0x309f ? LetterKind.EndsPhrase
        : LetterKind.MayEndLine;

    /// <summary>
    /// True if a line must not break at the space before this mark. French puts a space before these marks, and none of them may start a
    /// line; nor may a dash in Russian.
    /// </summary>
    public static bool HoldsSpaceBefore(Rune mark) => IsAmong("!?:;%»—", mark);

    /// <summary>
    /// True if a line must not break at the space after this mark: an opening French quote, or a Russian word of one letter. "с" is left
    /// out, because after a number it means seconds.
    /// </summary>
    public static bool HoldsSpaceAfter(Rune beforeMark, Rune mark) =>
        mark.Value == '«' || IsAmong("авикоуАВИКОУ", mark) && !Rune.IsLetterOrDigit(beforeMark);

    static bool IsUnspaced(Rune rune) => rune.Value is >= 0x3000 and <= 0x312f or >= 0x3400 and <= 0x9fff or >= 0xff01 and <= 0xff9f;

    static bool IsKatakana(Rune rune) => rune.Value is >= 0x30a1 and <= 0x30fa or 'ー';

    static bool IsAmong(string marks, Rune rune) => rune.IsBmp && marks.Contains((char)rune.Value);
}
