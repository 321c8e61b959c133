namespace Vorniks.Engine;

/// <summary>The shape of one character. Lengths are fractions of the font size.</summary>
/// <param name="file">
/// Null if no font has the glyph, or if that font is still being opened: the glyph then takes up space, but shows nothing.
/// </param>
/// <param name="stretch">Scales a glyph from a fallback font to match its neighbours.</param>
sealed class Glyph(FontFile? file, int index, Vector2 stretch)
{
    public FontFile? File => file;
    public int Index => index;
    public Vector2 Stretch => stretch;
    public float Advance { get; } = (file?.Advance(index) ?? .5f) * stretch.X;
    public bool IsBlank { get; } = file?.IsBlank(index) ?? true;

    /// <summary>May be called on any thread.</summary>
    public GlyphPicture Paint(GlyphLook look)
    {
        var (radius, drop) = (look.Outline / 2 * look.Size, look.Drop * look.Size);
        // One empty pixel on every side lets the edge fade out smoothly when the glyph is scaled.
        var bitmap = file!.Paint(index, stretch * look.Size, margin: 1);
        return new(radius > 0 || drop > 0 ? bitmap.Thickened(radius, drop) : bitmap, look.Size);
    }
}

/// <summary>One way to paint a glyph: only its fill or, if an outline or a drop is set, the dark shape behind the fill.</summary>
/// <param name="Size">The font size in texture pixels.</param>
readonly record struct GlyphLook(int Size, float Outline = 0, float Drop = 0);
