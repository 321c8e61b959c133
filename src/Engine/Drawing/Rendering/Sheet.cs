using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>
/// Puts all visible pictures and letters on one texture of the device, each at the size and in the colours in which it is needed, so that
/// they can be drawn in one batch, whatever pages they come from. When the sheet is full, pictures that are no longer shown make room, so
/// no frame has to paint everything again. If a screen needs more than that, the sheet gets another texture, and gives it back when that
/// screen is closed.
/// </summary>
sealed partial class Sheet : IDisposable
{
    const int UsualPieces = 2048;

    readonly Gl? gl;
    readonly GraphicsDevice device;
    readonly PageStore pages;
    readonly Dictionary<Cutout, Piece> pieces = new(UsualPieces);

    // Pictures come and go all the time, so these objects are reused instead of becoming garbage.
    readonly Stack<Piece> sparePieces = new(Enumerable.Range(0, UsualPieces).Select(_ => new Piece()));

    uint[] strip = new uint[Piece.StripSize];
    long frame;

    /// <param name="isPlain">True if OpenGL may only be called through MonoGame.</param>
    public Sheet(GraphicsDevice device, PageStore pages, int width, bool isPlain)
    {
        this.device = device;
        this.pages = pages;
        Width = width;
        if (!isPlain) gl = new();
        for (var i = 0; i < UsualTextures; i++) spareTextures.Push(NewTexture());
        Grow(width / 2);
    }

    public int Width { get; }

    /// <summary>
    /// The piece with this picture; null if it has not been painted yet. Asking for it keeps it on the sheet, so that a picture that is
    /// covered for a while is back at once.
    /// </summary>
    public Piece? Held(in Cutout cutout) =>
        pieces.TryGetValue(AsStored(cutout), out var piece) && Keep(piece).IsFinished ? piece : null;

    /// <summary>
    /// Returns the piece with this picture. If it has to be painted first, waits until its page is decoded. Never replaces a piece that was
    /// asked for in this frame or the last.
    /// </summary>
    public Piece Find(in Cutout cutout)
    {
        var piece = Begin(AsStored(cutout));
        Paint(piece, int.MaxValue);
        return piece;
    }

    /// <summary>Like <see cref="Find"/>, but may leave a large picture unfinished, and continue with it in the next call.</summary>
    /// <returns>How many pixels were painted.</returns>
    public int PaintSome(in Cutout cutout, int pixels) => Paint(Begin(AsStored(cutout)), pixels);

    public void NextFrame()
    {
        if (++frame % (Time.StepsPerSecond / 4) == 0) GiveBackTextures();
    }

    public void Clear()
    {
        foreach (var piece in pieces.Values) Retire(piece);
        while (sheetTextures.Count > 1) Shrink();
    }

    public void Dispose()
    {
        Clear();
        Shrink();
        while (spareTextures.TryPop(out var sheetTexture)) sheetTexture.Dispose();
    }

    Cutout AsStored(in Cutout cutout)
    {
        var (page, halvings) = (cutout.Texture, pages.HalvingsOf(cutout.Texture));
        if (cutout.Halvings > halvings) return cutout;
        return cutout with { Halvings = halvings, Pixels = page.IsShownWhole ? new(0, 0, page.Width, page.Height) : cutout.Pixels };
    }

    Piece Keep(Piece piece)
    {
        if (piece.LastUsed == frame) return piece;
        piece.LastUsed = frame;
        // Keeps the page decoded: its other pictures, such as the other faces of a monster, may be needed at any moment.
        if (piece.Page != null && !piece.HasOwnTexture) pages.Touch(piece.Page);
        return piece;
    }

    Piece Begin(Cutout cutout)
    {
        if (pieces.TryGetValue(cutout, out var piece)) return Keep(piece);
        piece = pieces[cutout] = sparePieces.TryPop(out var spare) ? spare : new();
        piece.Become(cutout);
        return Keep(piece);
    }

    int Paint(Piece piece, int pixels)
    {
        if (piece.IsFinished) return 0;
        var page = piece.Cutout.Texture as IPixels ?? (piece.Page = pages.Request(piece.Cutout.Texture)).AwaitPixels();
        var painted = 0;
        if (page == null || !piece.LiesOn(page)) piece.GiveUp();
        else if (piece.SheetTexture == null) painted += Place(piece);
        while (!piece.IsFinished && painted < pixels) painted += piece.PaintNextStrip(page!, ref strip);
        if (piece.Page != null) pages.Touch(piece.Page);
        return painted;
    }

    void Retire(Piece piece)
    {
        pieces.Remove(piece.Cutout);
        FreeRoom(piece);
        piece.Become(DrawList.BlankPicture);
        sparePieces.Push(piece);
    }
}
