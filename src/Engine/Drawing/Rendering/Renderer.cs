using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>Draws the world on the graphics device.</summary>
/// <param name="ground">The colour that shows where nothing is drawn.</param>
/// <param name="isPlain">True draws every quad completely in every frame, and calls OpenGL only through MonoGame: slow, but safe.</param>
sealed class Renderer(GraphicsDevice device, PageStore pages, Colour ground, bool isPlain = false) : IDisposable
{
    /// <summary>About how many pixels <see cref="PaintAhead"/> paints in one frame. This takes one or two milliseconds.</summary>
    const int PaintedAhead = 400_000;

    readonly Batch batch = new(device);
    readonly DrawList list = new();
    readonly OcclusionCuller culler = new();
    readonly StaticLayerCache staticLayer = new();
    readonly LateTextures lateTextures = new(pages);
    readonly List<Part> glanced = [];

    /// <summary>One entry for each quad in the draw list.</summary>
    (Piece? Piece, bool IsAdmitted)[] pieces = new (Piece?, bool)[2048];

    Piece? blank;
    Sheet? sheet;
    KeptPicture? kept;

    /// <summary>How many draw calls the device has received since the frame began.</summary>
    public int Batches => batch.Calls;

    FourCorners Wipe { get; } = Filling(new(ground.R, ground.G, ground.B, 1));

    Vector2 Viewport => new(device.Viewport.Width, device.Viewport.Height);

    /// <param name="canvasWidth">In screen pixels.</param>
    /// <param name="mayBeLate">True lets small pictures appear some frames late instead of waiting for their pages.</param>
    public void BeginFrame(int canvasWidth, bool mayBeLate = false)
    {
        // At a new size, as in the first frame, all pages may be missing: such a frame waits for them.
        lateTextures.BeginFrame(leavesOut: mayBeLate && kept?.Size.X == canvasWidth);
        list.LateTextures = lateTextures;
        list.PixelsPerWorldUnit = canvasWidth / Camera.View.Width;
        pages.FitTo(canvasWidth);
        pages.NextFrame();
        MakeSheet(canvasWidth).NextFrame();
        batch.Calls = 0;
    }

    /// <summary>Creates the sheet for this width of the canvas, if necessary. Can run while another thread fills the page store.</summary>
    public Sheet MakeSheet(int canvasWidth)
    {
        var width = PageStore.HalvesAt(canvasWidth) ? 2048 : 4096;
        if (sheet?.Width == width) return sheet;
        sheet?.Dispose();
        return sheet = new(device, pages, width, isPlain);
    }

    /// <summary>Draws the canvas over the device's whole viewport. Call <see cref="KeepStaticLayer"/> before you draw again.</summary>
    public void Draw(World world)
    {
        if (isPlain)
        {
            Collect(world, world.Root);
            Put(Wipe, null, sheet!.Find(DrawList.BlankPicture));
            PutWhole();
            return;
        }
        if (kept?.Size != Viewport)
        {
            kept?.Dispose();
            kept = new(device, device.Viewport.Width, device.Viewport.Height);
            staticLayer.Forget();
        }
        Cull(world, world.Root);
        staticLayer.Divide(culler);
        kept.Show(batch);
        PutStale();
        Put(staticLayer.Live);
        batch.Flush();
    }

    /// <summary>
    /// Updates the picture of everything that does not move, if enough of it has changed. Call this after the frame has been presented, so
    /// that the device does the work between two frames.
    /// </summary>
    public void KeepStaticLayer()
    {
        if (!staticLayer.IsWorthKeeping) return;
        kept!.Open();
        PutStale();
        batch.Flush();
        kept.Close();
        staticLayer.Kept();
    }

    /// <summary>
    /// Prepares some of the pictures that the frame has announced with <see cref="DrawList.Expect"/>, by painting them on the sheet. Never
    /// waits for a page to be decoded.
    /// </summary>
    public void PaintAhead()
    {
        var left = PaintedAhead;
        foreach (var picture in list.Expected)
            if (sheet!.Held(picture) == null && pages.Request(picture.Texture).Decoded.IsCompleted && left > 0)
                left -= sheet.PaintSome(picture, left);
    }

    /// <summary>
    /// Draws one branch of the world over the device's viewport. Neither uses nor changes the picture that <see cref="Draw"/> keeps from
    /// frame to frame.
    /// </summary>
    public void Glance(World world, SceneObject branch)
    {
        if (isPlain)
        {
            Collect(world, branch);
            PutWhole();
            return;
        }
        Cull(world, branch);
        glanced.Clear();
        culler.Gather(glanced);
        Put(glanced);
        batch.Flush();
    }

    /// <summary>Stretches a part of a texture, in coordinates from 0 to 1, over an area of the viewport, in pixels.</summary>
    public void Copy(Texture2D source, Rect part, Rect area, float brightness = 1)
    {
        batch.Put(source, part, area, new(new Vector3(brightness), 1));
        batch.Flush();
    }

    /// <summary>Call when the device has lost its textures: the next frame then paints everything again.</summary>
    public void Forget()
    {
        sheet?.Clear();
        staticLayer.Forget();
    }

    public void Dispose()
    {
        pages.Clear();
        sheet?.Dispose();
        kept?.Dispose();
        batch.Dispose();
    }

    static FourCorners Filling(Vector4 colour) =>
        new Polygon(Camera.View.Min, Camera.View.Max, DrawList.BlankPicture.Pixels, colour, colour).Quad(0);

    /// <summary>
    /// Finds the visible parts of the quads. All painting on the sheet happens here: later, it would force the device to finish the
    /// commands that it has already received.
    /// </summary>
    void Cull(World world, SceneObject branch)
    {
        Collect(world, branch);
        for (var i = list.Count - 1; i >= 0; i--)
        {
            ref readonly var quad = ref list[i];
            if (!pieces[i].IsAdmitted || culler.Uncovered(quad) is not { } cells) continue;
            if ((pieces[i].Piece ??= sheet!.Find(quad.Picture)) is { SheetTexture: not null } piece) culler.Add(i, quad, cells, piece);
        }
        blank = sheet!.Find(DrawList.BlankPicture);
    }

    /// <summary>Lists the quads, and starts to decode the pages that they need.</summary>
    void Collect(World world, SceneObject branch)
    {
        world.Draw(list, branch);
        list.Sort();
        if (pieces.Length < list.Count) pieces = new (Piece?, bool)[2 * list.Count];
        for (var i = 0; i < list.Count; i++)
        {
            var piece = i > 0 && list[i].Picture == list[i - 1].Picture ? pieces[i - 1].Piece : sheet!.Held(list[i].Picture);
            pieces[i] = (piece, lateTextures.Admits(list[i], isOnSheet: piece != null));
        }
        culler.Begin(Viewport);
    }

    void PutWhole()
    {
        for (var i = 0; i < list.Count; i++)
            if (sheet!.Find(list[i].Picture) is { SheetTexture: not null } piece) Put(list[i].Corners, null, piece);
        batch.Flush();
    }

    void PutStale()
    {
        foreach (var (_, area) in staticLayer.Stale) Put(Wipe, area, blank!);
        Put(staticLayer.Fresh);
    }

    void Put(List<Part> parts)
    {
        foreach (var (index, area) in parts) Put(list[index].Corners, area, pieces[index].Piece!);
    }

    void Put(in FourCorners corners, Rect? area, Piece piece)
    {
        if (area == null)
        {
            batch.Put(corners, piece, culler.Grid.ToViewport);
            return;
        }
        var shape = new Polygon(corners);
        shape.Clip(area.Value);
        for (var i = 0; i < shape.Quads; i++) batch.Put(shape.Quad(i), piece, culler.Grid.ToViewport);
    }
}
