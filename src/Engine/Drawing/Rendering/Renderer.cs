using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>Puts draw lists on the device.</summary>
/// <param name="ground">Shows where nothing is drawn.</param>
sealed class Renderer(GraphicsDevice device, PageStore pages, Colour ground) : IDisposable
{
    readonly Batch batch = new(device);
    readonly DrawList list = new();
    readonly Sieve sieve = new();
    readonly Stills stills = new();
    readonly Latecomers latecomers = new(pages);
    readonly List<Part> glanced = [];
    Sheet? sheet;
    KeptPicture? kept;

    /// <summary>How many calls the device got since the frame began.</summary>
    public int Batches => batch.Calls;

    Vector2 Viewport => new(device.Viewport.Width, device.Viewport.Height);

    /// <param name="canvasWidth">In pixels of the screen.</param>
    /// <param name="mayBeLate">Lets small pictures come some frames late, rather than wait for their page.</param>
    public void BeginFrame(int canvasWidth, bool mayBeLate = false)
    {
        // At a new size, as in the first frame, all pages may be missing.
        latecomers.BeginFrame(leavesOut: mayBeLate && kept?.Size.X == canvasWidth);
        list.Latecomers = latecomers;
        list.PixelsPerWorldUnit = canvasWidth / Camera.View.Width;
        pages.FitTo(canvasWidth);
        pages.NextFrame();
        MakeSheet(canvasWidth).NextFrame();
        batch.Calls = 0;
    }

    /// <summary>Touches no page, so another thread may be loading them.</summary>
    public Sheet MakeSheet(int canvasWidth)
    {
        var size = PageStore.HalvesAt(canvasWidth) ? 2048 : 4096;
        if (sheet?.Size == size) return sheet;
        sheet?.Dispose();
        return sheet = new(device, pages, size);
    }

    /// <summary>Covers the device's viewport with the canvas. <see cref="KeepStills"/> must follow before the next drawing.</summary>
    public void Draw(World world)
    {
        if (kept?.Size != Viewport)
        {
            kept?.Dispose();
            kept = new(device, device.Viewport.Width, device.Viewport.Height);
            stills.Forget();
        }
        Sift(world, world.Root);
        stills.Divide(list, sieve);
        kept.Show();
        PutStale();
        Put(stills.Live);
        batch.Flush();
    }

    /// <summary>Brings the kept picture up to date. Call it after the frame is shown, and the device does this between frames.</summary>
    public void KeepStills()
    {
        if (stills.Stale.Count == 0) return;
        kept!.Open();
        PutStale();
        batch.Flush();
        kept.Close();
    }

    /// <summary>Draws one branch of the world over the device's viewport, and keeps nothing of it.</summary>
    public void Glance(World world, SceneObject branch)
    {
        Sift(world, branch);
        glanced.Clear();
        sieve.Gather(glanced);
        Put(glanced);
        batch.Flush();
    }

    /// <summary>Stretches a part of a texture, counted from 0 to 1, over pixels of the viewport.</summary>
    public void Copy(Texture2D source, Rect part, Rect area, float brightness = 1)
    {
        batch.Put(source, part, area, new(new Vector3(brightness), 1));
        batch.Flush();
    }

    /// <summary>Lets go of all pictures.</summary>
    public void Forget()
    {
        sheet?.Clear();
        stills.Forget();
        pages.Clear();
    }

    public void Dispose()
    {
        pages.Clear();
        sheet?.Dispose();
        kept?.Dispose();
        batch.Dispose();
    }

    void Sift(World world, SceneObject branch)
    {
        world.Draw(list, branch);
        list.Sort();
        sieve.Begin(Viewport);
        for (var i = list.Count - 1; i >= 0; i--)
        {
            ref readonly var quad = ref list[i];
            var piece = sheet!.Held(quad.Picture);
            if (latecomers.Admits(quad, isOnSheet: piece != null))
                sieve.Add(i, quad, piece is { IsBroken: false } ? piece.Coverage : null);
        }
    }

    void PutStale()
    {
        var (blank, colour) = (PieceOf(DrawList.BlankPicture), new Vector4(ground.R, ground.G, ground.B, 1));
        foreach (var (_, area) in stills.Stale)
            Put(new Polygon(Camera.View.Min, Camera.View.Max, DrawList.BlankPicture.Pixels, colour, colour).Quad(0), area, blank);
        Put(stills.Fresh);
    }

    void Put(List<Part> parts)
    {
        Sheet.Piece? piece = null;
        Cutout picture = default;
        foreach (var (index, area) in parts)
        {
            ref readonly var quad = ref list[index];
            if (piece == null || quad.Picture != picture) piece = PieceOf(picture = quad.Picture);
            if (!piece.IsBroken) Put(quad.Corners, area, piece);
        }
    }

    void Put(in FourCorners corners, Rect? area, Sheet.Piece piece)
    {
        if (area == null)
        {
            batch.Put(corners, piece, sieve.Grid.ToViewport);
            return;
        }
        var shape = new Polygon(corners);
        shape.Clip(area.Value);
        for (var i = 0; i < shape.Quads; i++) batch.Put(shape.Quad(i), piece, sieve.Grid.ToViewport);
    }

    Sheet.Piece PieceOf(in Cutout picture)
    {
        if (sheet!.Find(picture) is { } piece) return piece;
        batch.Flush();
        sheet.StartAfresh();
        // Else what is only kept would never come back onto the sheet, and its page would be asked for in every frame.
        stills.Forget();
        return sheet.Find(picture)!;
    }
}
