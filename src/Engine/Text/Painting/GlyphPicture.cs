namespace Vorniks.Engine;

/// <summary>
/// A glyph painted in white on a small texture of its own. The renderer copies those that are visible onto a shared texture.
/// </summary>
sealed class GlyphPicture
{
    readonly Rect area;

    /// <param name="size">The font size in bitmap pixels.</param>
    public GlyphPicture(GlyphBitmap bitmap, int size)
    {
        Texture = new("letter", bitmap.Width, bitmap.Height, bitmap.Coverage);
        area = new(new Vector2(bitmap.Left, -bitmap.Top - bitmap.Height) / size, Pixels.Size / size);
    }

    public MemoryTexture Texture { get; }

    /// <summary>When the picture was last used, as a running number that <see cref="GlyphPictures"/> assigns.</summary>
    public long LastUsed { get; set; }

    public Rect Pixels => new(0, 0, Texture.Width, Texture.Height);

    /// <summary>The area that the glyph covers at this font size, with the pen on the baseline.</summary>
    public Rect Area(Vector2 pen, float size) => new(pen + area.Min * size, area.Size * size);
}
