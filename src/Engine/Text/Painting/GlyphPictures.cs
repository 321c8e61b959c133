namespace Vorniks.Engine;

/// <summary>The letters that a game has painted so far. Few sizes serve all labels.</summary>
sealed class GlyphPictures
{
    public const int MostKept = 3000;

    readonly Dictionary<(Glyph, GlyphLook), GlyphPicture> pictures = [];
    float windowScale;
    long uses;

    public GlyphWarmUp WarmUp { get; } = new();
    public int Count => pictures.Count;

    static ReadOnlySpan<int> Sizes => [16, 23, 32, 45, 64, 90, 128, 181, 256];

    /// <summary>The size to paint letters at that are shown so many device pixels large.</summary>
    public static int SizeFor(float pixels)
    {
        // Small letters stay crisp between pixels only when painted finer than shown; more than twice as fine would flicker.
        var wanted = Math.Max(pixels, Math.Min(pixels * 1.4f, 64));
        foreach (var size in Sizes)
            if (size >= wanted) return size;
        return Sizes[^1];
    }

    /// <summary>Before a label is drawn.</summary>
    /// <param name="scale">Device pixels for a canvas pixel.</param>
    public void Prepare(float scale)
    {
        // A window that is dragged through all sizes leaves letters behind that nobody needs again.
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

    // A chat in Chinese brings new signs for ever. What was warmed up stays: a fight must not have to paint its digits again.
    void DropLeastUsed()
    {
        var oldest = pictures.Where(one => !WarmUp.HasOrdered(one.Key)).OrderBy(one => one.Value.LastUsed).SkipLast(MostKept * 2 / 3);
        foreach (var (letter, _) in oldest.ToArray()) pictures.Remove(letter);
    }
}
