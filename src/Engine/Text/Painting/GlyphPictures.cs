namespace Vorniks.Engine;

/// <summary>The glyphs that a game has painted so far, in a few sizes that all labels share.</summary>
sealed class GlyphPictures
{
    public const int MostKept = 3000;

    readonly Dictionary<(Glyph, GlyphLook), GlyphPicture> pictures = [];
    float windowScale;
    long uses;

    public GlyphWarmUp WarmUp { get; } = new();
    public int Count => pictures.Count;

    static ReadOnlySpan<int> Sizes => [16, 23, 32, 45, 64, 90, 128, 181, 256];

    /// <summary>The font size at which to paint letters that are shown at this size in device pixels.</summary>
    public static int SizeFor(float pixels)
    {
        // Small letters look crisp at fractional positions only if they are painted larger than shown; at more than twice the size, they
        // would flicker.
        var wanted = Math.Max(pixels, Math.Min(pixels * 1.4f, 64));
        foreach (var size in Sizes)
            if (size >= wanted) return size;
        return Sizes[^1];
    }

    /// <summary>Call before a label is drawn.</summary>
    /// <param name="scale">Device pixels per canvas pixel.</param>
    public void Prepare(float scale)
    {
        // Dragging the window through many sizes leaves glyphs behind that nobody needs again.
        if (scale != windowScale && Count > MostKept)
        {
            pictures.Clear();
            WarmUp.Restart();
        }
        windowScale = scale;
        WarmUp.Continue(this, scale);
        if (Count > MostKept + WarmUp.Count) DropLeastUsed();
    }

    public GlyphPicture Get(Glyph glyph, GlyphLook look)
    {
        if (!pictures.TryGetValue((glyph, look), out var picture)) pictures[(glyph, look)] = picture = glyph.Paint(look);
        picture.LastUsed = ++uses;
        return picture;
    }

    public void Offer(Glyph glyph, GlyphLook look, GlyphPicture picture) => pictures.TryAdd((glyph, look), picture);

    // A Chinese chat keeps bringing new characters. Glyphs that were warmed up stay: a fight must not have to paint its digits again.
    void DropLeastUsed()
    {
        var oldest = pictures.Where(one => !WarmUp.HasOrdered(one.Key)).OrderBy(one => one.Value.LastUsed).SkipLast(MostKept * 2 / 3);
        foreach (var (letter, _) in oldest.ToArray()) pictures.Remove(letter);
    }
}
