using System.Text;

namespace Vorniks.Engine;

/// <summary>A font with its fallbacks, as one running game uses it. Lengths are fractions of the font size.</summary>
sealed class Font(string name, FontFile? file, FontLibrary library)
{
    /// <summary>Reserves the space of a character whose font is still being opened.</summary>
    static readonly Glyph Awaited = new(null, 0, new(2, 1));

    readonly Dictionary<int, Glyph> glyphs = new(128);

    // The kerning for pairs of glyphs. A new pair replaces the one in its slot, so that, unlike a dictionary, this cache never grows in the
    // middle of a fight.
    readonly (Glyph? Left, Glyph? Right, float Kerning)[] kernings = new (Glyph?, Glyph?, float)[2048];

    bool hasReportedGap;

    public float CapHeight => file?.CapHeight ?? .7f;

    public Glyph GlyphOf(Rune letter)
    {
        if (glyphs.TryGetValue(letter.Value, out var glyph)) return glyph;
        glyph = Find(letter);
        if (glyph != Awaited) glyphs[letter.Value] = glyph;
        return glyph;
    }

    public bool Has(Rune letter) => letter.Value == '?' || GlyphOf(letter) != GlyphOf(new('?'));

    public void ForgetBorrowed()
    {
        foreach (var letter in glyphs.Keys)
            if (file?.IndexOf(letter) is not > 0) glyphs.Remove(letter);
    }

    public float Kerning(Glyph left, Glyph right)
    {
        if (left.File == null || left.File != right.File) return 0;
        ref var known = ref kernings[(left.Index * 97 + right.Index) % kernings.Length];
        if (known.Left != left || known.Right != right) known = (left, right, left.File.Kerning(left.Index, right.Index) * left.Stretch.X);
        return known.Kerning;
    }

    Glyph Find(Rune letter)
    {
        if (file?.IndexOf(letter.Value) is > 0 and var own) return new(file, own, Vector2.One);
        foreach (var row in Fallback.All)
        {
            if (!row.Serves(name, library.Language)) continue;
            if (!library.IsReady(row.Other)) return Awaited;
            if (FontFile.Open(row.Other) is { } other && other.IndexOf(letter.Value) is > 0 and var borrowed)
                return new(other, borrowed, row.Stretch * CapHeight / other.CapHeight);
        }
        if (letter.Value is ' ' or '?') return new(null, 0, Vector2.One);
        if (Rune.IsWhiteSpace(letter)) return GlyphOf(new(' '));

        // Other players may write in any script, so a missing character is not an error, and one line in the log is enough.
        if (file != null && !hasReportedGap) Log.Warning($"The font {name} has no letter U+{letter.Value:X4}; such letters show as \"?\".");
        hasReportedGap = true;
        return GlyphOf(new('?'));
    }
}
