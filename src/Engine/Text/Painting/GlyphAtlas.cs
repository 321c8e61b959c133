using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>A painted letter on its page.</summary>
/// <param name="Area">Where it lies from the pen on the baseline, y up, as shares of the font's size.</param>
readonly record struct GlyphPicture(Texture Page, Rect Pixels, Rect Area);

/// <summary>The letters that a game has drawn so far, white on pages of their own. Few sizes serve all labels.</summary>
sealed class GlyphAtlas
{
    const int PageSize = 1024;
    const int MostPages = 8;
    const int RowStep = 8;

    readonly Dictionary<(Glyph, GlyphLook), GlyphPicture> pictures = [];
    readonly List<MutableTexture> pages = [];
    readonly Dictionary<int, (MutableTexture Page, int X, int Y)> openRows = [];
    int freeFrom = PageSize;
    float windowScale;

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
        // A window that is dragged through all sizes leaves pages behind that nobody needs again.
        if (scale != windowScale && pages.Count > MostPages) Clear();
        windowScale = scale;
        WarmUp.Continue(this, scale);
    }

    public GlyphPicture Get(Glyph glyph, GlyphLook look) =>
        pictures.TryGetValue((glyph, look), out var picture) ? picture : Add(glyph, look, glyph.Paint(look));

    public bool Has(Glyph glyph, GlyphLook look) => pictures.ContainsKey((glyph, look));

    public GlyphPicture Add(Glyph glyph, GlyphLook look, GlyphBitmap bitmap)
    {
        var (page, left, top) = Reserve(bitmap.Width, bitmap.Height);
        var target = MemoryMarshal.Cast<byte, uint>(page.Pixels.AsSpan());
        for (var y = 0; y < bitmap.Height; y++)
        for (var x = 0; x < bitmap.Width; x++)
            target[(top + y) * PageSize + left + x] = bitmap.Coverage[y * bitmap.Width + x] * 0x01010101u;

        var pixels = new Rect(left, top, bitmap.Width, bitmap.Height);
        page.MarkDirty(pixels);
        var area = new Rect(new Vector2(bitmap.Left, -bitmap.Top - bitmap.Height) / look.Size, pixels.Size / look.Size);
        return pictures[(glyph, look)] = new(page, pixels, area);
    }

    /// <summary>Letters of about the same height share a row.</summary>
    (MutableTexture Page, int X, int Y) Reserve(int width, int height)
    {
        height = (height + RowStep - 1) / RowStep * RowStep;
        if (!openRows.TryGetValue(height, out var place) || place.X + width > PageSize) place = OpenRow(height);
        openRows[height] = place with { X = place.X + width };
        return place;
    }

    (MutableTexture, int, int) OpenRow(int height)
    {
        if (freeFrom + height > PageSize)
        {
            pages.Add(new($"letters {pages.Count + 1}", PageSize, PageSize));
            freeFrom = 0;
        }
        freeFrom += height;
        return (pages[^1], 0, freeFrom - height);
    }

    void Clear()
    {
        pictures.Clear();
        pages.Clear();
        openRows.Clear();
        freeFrom = PageSize;
        WarmUp.Restart();
    }
}
