namespace Vorniks.Engine;

// Finds room for the pieces: side by side on shared textures or, for a large piece, on a texture of its own.
partial class Sheet
{
    const int UsualTextures = 8;
    const int FramesKept = 5 * Time.StepsPerSecond;

    /// <summary>
    /// How long a texture that is shown whole, such as a place, is kept after it was last visible. The time is short, because such a
    /// texture takes half as much memory as the sheet, and players seldom return to a place soon.
    /// </summary>
    const int FramesKeptWhole = Time.StepsPerSecond / 4;

    readonly List<SheetTexture> sheetTextures = [];
    readonly Stack<SheetTexture> spareTextures = new(UsualTextures);
    long grownIn;

    /// <returns>If the piece gets a texture of its own, the number of pixels that the device has to clear; otherwise 0.</returns>
    int Place(Piece piece)
    {
        var (width, height) = (piece.Width, piece.Height);
        // A large piece gets a texture of its own, because on a shared one it would crowd out hundreds of sprites. The extra draw call
        // costs nothing compared with drawing so many pixels.
        var isLarge = width * height > Width * Width / 40 || width > Width || height > Width / 4;
        var (sheetTexture, plot) = isLarge ? (TakeTexture(width, height), new(0, 0, width, height)) : MakeRoom(width, height);
        piece.PlaceOn(sheetTexture, plot);
        return isLarge ? width * height : 0;
    }

    (SheetTexture, Plot) MakeRoom(int width, int height)
    {
        if (FindRoom(width, height) is { } free) return free;
        RetireUnusedFor(FramesKept);
        if (FindRoom(width, height) is { } forgotten) return forgotten;
        RetireUnusedFor(frames: 1);
        if (FindRoom(width, height) is { } vacated) return vacated;
        Grow(Width / 4);
        return FindRoom(width, height)!.Value;
    }

    (SheetTexture, Plot)? FindRoom(int width, int height)
    {
        foreach (var sheetTexture in sheetTextures)
            if (sheetTexture.Allocator!.TryTake(width, height, out var plot)) return (sheetTexture, plot);
        return null;
    }

    void RetireUnusedFor(int frames)
    {
        foreach (var piece in pieces.Values)
            if (!piece.HasOwnTexture && frame - piece.LastUsed > frames) Retire(piece);
    }

    void FreeRoom(Piece piece)
    {
        if (piece.HasOwnTexture) GiveBack(piece.SheetTexture!);
        else piece.SheetTexture?.Allocator!.Return(piece.Plot);
    }

    void GiveBackTextures()
    {
        foreach (var spare in spareTextures)
            if (spare.Size.X > 1) spare.Resize(1, 1);
        foreach (var piece in pieces.Values)
            if (piece.HasOwnTexture && frame - piece.LastUsed > (piece.Cutout.Texture.IsShownWhole ? FramesKeptWhole : FramesKept))
                Retire(piece);
        var hasSpareTexture = sheetTextures.Count > 1 && frame - grownIn > FramesKept;
        if (hasSpareTexture && PixelsInUse() < sheetTextures[0].Size.X * sheetTextures[0].Size.Y / 2) Shrink();
    }

    int PixelsInUse()
    {
        var sum = 0;
        foreach (var piece in pieces.Values)
            if (!piece.HasOwnTexture && frame - piece.LastUsed < Time.StepsPerSecond) sum += piece.Width * piece.Height;
        return sum;
    }

    void Grow(int height)
    {
        sheetTextures.Add(TakeTexture(Width, height));
        (sheetTextures[^1].Allocator, grownIn) = (new(Width, height), frame);
    }

    void Shrink()
    {
        foreach (var piece in pieces.Values)
            if (piece.SheetTexture == sheetTextures[^1]) Retire(piece);
        GiveBack(sheetTextures[^1]);
        sheetTextures.RemoveAt(sheetTextures.Count - 1);
    }

    SheetTexture TakeTexture(int width, int height)
    {
        var sheetTexture = spareTextures.TryPop(out var spare) ? spare : NewTexture();
        // Allocating memory is more work for the device than painting, so a new place reuses the texture that the last one has just given
        // back.
        if (sheetTexture.Size.X < width || sheetTexture.Size.Y < height) sheetTexture.Resize(width, height);
        return sheetTexture;
    }

    // Large enough for a whole atlas page, which is half as wide as the sheet, and one pixel more on each side.
    SheetTexture NewTexture() => new(device, gl, Width / 2 + 2);

    void GiveBack(SheetTexture sheetTexture)
    {
        sheetTexture.Allocator = null;
        spareTextures.Push(sheetTexture);
    }
}
