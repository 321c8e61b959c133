using System.Text;

namespace Vorniks.Engine;

/// <summary>Where a line may end, other than at every space.</summary>
static class LineBreaks
{
    const string Opening = "（「『【〈《([“‘«+＋";
    const string Closing = "、。，．！？：；％）」』】〉》・ー々〜～…—ぁぃぅぇぉっゃゅょァィゥェォッャュョ)],.!?:;%”’»";

    /// <summary>Chinese and Japanese have no spaces. Korean has, and keeps its words.</summary>
    public static bool MayBreakBetween(Rune left, Rune right) =>
        (IsUnspaced(left) || IsUnspaced(right)) && !IsAmong(Opening, left) && !IsAmong(Closing, right);

    /// <summary>French sets a space inside its quotes and before these marks, which must not leave them alone on a line.</summary>
    public static bool HoldsSpaceBefore(Rune mark) => IsAmong("!?:;%»", mark);

    /// <inheritdoc cref="HoldsSpaceBefore"/>
    public static bool HoldsSpaceAfter(Rune mark) => mark.Value == '«';

    static bool IsUnspaced(Rune rune) => rune.Value is >= 0x3000 and <= 0x312f or >= 0x3400 and <= 0x9fff or >= 0xff01 and <= 0xff9f;

    static bool IsAmong(string marks, Rune rune) => rune.IsBmp && marks.Contains((char)rune.Value);
}
