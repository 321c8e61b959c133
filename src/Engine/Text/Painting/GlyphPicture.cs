namespace Vorniks.Engine;

/// <summary>A letter painted in white, on a small texture of its own: the renderer gathers those that are shown.</summary>
sealed class GlyphPicture
{
    readonly Rect area;

    /// <param name="size">The font's size in pixels of the bitmap.</param>
    public GlyphPicture(GlyphBitmap bitmap, int size)
    {
        Texture = new("letter", bitmap.Width, bitmap.Height, bitmap.Coverage);
        area = new(new Vector2(bitmap.Left, -bitmap.Top - bitmap.Height) / size, Pixels.Size / size);
    }

    public MemoryTexture Texture { get; }

    /// <summary>When it was last asked for, by the count of its keeper.</summary>
    public long LastUsed { get; set; }

    public Rect Pixels => new(0, 0, Texture.Width, Texture.Height);

    /// <summary>Where it lies when it is written at this size, with the pen on the baseline.</summary>
    public Rect Area(Vector2 pen, float size) => new(pen + area.Min * size, area.Size * size);
}
