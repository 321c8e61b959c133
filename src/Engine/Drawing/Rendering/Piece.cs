namespace Vorniks.Engine;

/// <summary>
/// A part of a texture that is painted on the <see cref="Sheet"/>. It stays there for at least as long as every frame asks for it.
/// </summary>
sealed class Piece
{
    /// <summary>How many pixels of the page are copied at a time: few enough to stay in the CPU cache until they are uploaded.</summary>
    public const int StripSize = 1 << 16;

    /// <summary>The area to copy from the page, measured in pixels after the page has been halved as often as the cutout says.</summary>
    Plot source;

    int rowsPainted;

    public Cutout Cutout { get; private set; }

    /// <summary>Null until the piece has been placed. Stays null if its page is broken.</summary>
    public SheetTexture? SheetTexture { get; private set; }

    /// <summary>The piece's area on the sheet texture.</summary>
    public Plot Plot { get; private set; }

    /// <summary>Maps the page's pixels to those of the sheet texture.</summary>
    public Matrix3x2 ToSheet { get; private set; }

    /// <summary>Null for a <see cref="MemoryTexture"/>, which needs no decoding.</summary>
    public Page? Page { get; set; }

    public long LastUsed { get; set; }

    public int Width => source.Width;
    public int Height => source.Height;
    public bool HasOwnTexture => SheetTexture is { Allocator: null };
    public bool IsFinished => rowsPainted == Height;

    public void Become(Cutout cutout)
    {
        // Includes the pixels that a linear filter reads beyond the picture's edge.
        var shrink = 1f / (1 << cutout.Halvings);
        var min = Vector2.Round(cutout.Pixels.Min * shrink - new Vector2(.5f), MidpointRounding.ToNegativeInfinity);
        var max = Vector2.Round(cutout.Pixels.Max * shrink + new Vector2(.5f), MidpointRounding.ToPositiveInfinity);
        source = new((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y));
        Cutout = cutout;
        SheetTexture = null;
        Page = null;
        rowsPainted = 0;
    }

    public void PlaceOn(SheetTexture sheetTexture, Plot plot)
    {
        (SheetTexture, Plot) = (sheetTexture, plot);
        ToSheet = Matrix3x2.CreateScale(1f / (1 << Cutout.Halvings)) with { Translation = new(plot.X - source.X, plot.Y - source.Y) };
    }

    public bool LiesOn(IPixels page) => Limits().Overlaps(new(0, 0, page.Width, page.Height));

    /// <summary>
    /// Call this if the page is broken or does not contain the picture. The piece then counts as finished, and shows nothing.
    /// </summary>
    public void GiveUp() => rowsPainted = Height;

    /// <param name="strip">A working buffer, which grows if necessary.</param>
    /// <returns>How many pixels were painted.</returns>
    public int PaintNextStrip(IPixels page, ref uint[] strip)
    {
        var halvings = Cutout.Halvings - (Page?.Halvings ?? 0);
        var perRow = Width << 2 * halvings;
        var rows = Math.Min(Math.Max(1, StripSize / perRow / Coverage.Block) * Coverage.Block, Height - rowsPainted);
        if (rows * perRow > strip.Length) strip = new uint[rows * perRow];
        var cut = new Bitmap(strip, Width << halvings, rows << halvings);
        cut.CopyFrom(page, source.X << halvings, source.Y + rowsPainted << halvings, Limits());
        for (var i = 0; i < halvings; i++) cut = cut.Halve(strip);
        if (Cutout.Grey) cut.TurnGrey();
        SheetTexture!.Paint(cut, Plot.X, Plot.Y + rowsPainted);
        rowsPainted += rows;
        return rows * Width;
    }

    // The area of the page that may be read: the picture and the gutter round it. Beyond the gutter, the page holds other pictures.
    Rect Limits()
    {
        var gutter = Cutout.Pixels.Outside(2).Transformed(Matrix3x2.CreateScale(1f / (1 << (Page?.Halvings ?? 0))));
        return Rect.Between(Vector2.Round(gutter.Min, MidpointRounding.ToPositiveInfinity), Vector2.Truncate(gutter.Max));
    }
}
