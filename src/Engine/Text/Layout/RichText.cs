using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Vorniks.Engine;

/// <summary>
/// Reads text letter by letter, and keeps track of the colour and size that its tags set. Anything that only looks like a tag is read as
/// text.
/// </summary>
ref struct RichText(ReadOnlySpan<char> text, bool readsTags)
{
    readonly ReadOnlySpan<char> text = text;
    Nesting<Colour> colours;
    Nesting<float> sizes;
    int next;

    public Rune Letter { get; private set; }

    /// <summary>Where the letter starts in the text.</summary>
    public int Index { get; private set; }

    public readonly Colour? Colour => colours.Current;
    public readonly float? Size => sizes.Current;

    public bool MoveNext()
    {
        while (readsTags && TakeTag()) { }
        if (next == text.Length) return false;
        Index = next;
        var isBreak = readsTags && text[next..].StartsWith(@"\n");
        Rune.DecodeFromUtf16(text[next..], out var letter, out var length);
        (Letter, next) = isBreak ? (new Rune('\n'), next + 2) : (letter, next + length);
        return true;
    }

    bool TakeTag()
    {
        if (text[next..] is not ['<', .. var rest] || rest.IndexOf('>') is not (>= 0 and var length)) return false;
        var tag = rest[..length];
        if (tag is "/color") colours.Close();
        else if (tag is "/size") sizes.Close();
        else if (tag.StartsWith("color=") && ColourOf(tag[6..]) is { } colour) colours.Open(colour);
        else if (tag.StartsWith("size=") && float.TryParse(tag[5..], out var size) && size is > 0 and <= 1000) sizes.Open(size);
        else return false;
        next += length + 2;
        return true;
    }

    // The named colours are those of the game's palette, because pure red and green are hard to read on violet.
    static Colour? ColourOf(ReadOnlySpan<char> name) => name switch
    {
        "white" => Engine.Colour.White,
        "black" => Engine.Colour.Black,
        "yellow" => Engine.Colour.Hex(0xffe45c),
        "red" => Engine.Colour.Hex(0xff5a4a),
        "green" => Engine.Colour.Hex(0x7dea4a),
        ['#', .. { Length: 6 or 8 } digits] when uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var value) =>
            digits.Length == 6 ? Engine.Colour.Hex((int)value) : Engine.Colour.Hex((int)(value >> 8), (value & 255) / 255f),
        _ => null,
    };

    /// <summary>The values of the open tags of one kind. Tags that are nested too deeply have no effect.</summary>
    struct Nesting<T> where T : struct
    {
        const int Deepest = 8;

        InlineArray8<T> values;
        int depth;

        public readonly T? Current => depth == 0 ? null : values[Math.Min(depth, Deepest) - 1];

        public void Open(T value)
        {
            if (depth < Deepest) values[depth] = value;
            depth++;
        }

        public void Close() => depth = Math.Max(0, depth - 1);
    }
}
