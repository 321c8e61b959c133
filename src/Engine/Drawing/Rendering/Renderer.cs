using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Vorniks.Engine;

/// <summary>Puts draw lists on the device.</summary>
sealed class Renderer(GraphicsDevice device, PageStore pages) : IDisposable
{
    const int BatchSize = 4096;

    readonly SpriteEffect effect = new(device);
    readonly VertexPositionColorTexture[] vertices = new VertexPositionColorTexture[BatchSize * 4];
    readonly short[] indices = MakeIndices();
    readonly DrawList list = new();
    readonly Sieve sieve = new();
    Sheet? sheet;
    Texture2D? texture;
    int waiting;

    /// <summary>How many calls the device got since the frame began.</summary>
    public int Batches { get; private set; }

    /// <param name="canvasWidth">In pixels of the screen.</param>
    public void BeginFrame(int canvasWidth)
    {
        list.PixelsPerWorldUnit = canvasWidth / Camera.View.Width;
        pages.FitTo(canvasWidth);
        pages.NextFrame();
        MakeSheet(canvasWidth).NextFrame();
        Batches = 0;
    }

    /// <summary>Touches no page, so another thread may be loading them.</summary>
    public Sheet MakeSheet(int canvasWidth)
    {
        var size = PageStore.HalvesAt(canvasWidth) ? 2048 : 4096;
        if (sheet?.Size == size) return sheet;
        sheet?.Dispose();
        return sheet = new(device, pages, size);
    }

    /// <summary>Draws a branch of the world so that the canvas fills the device's viewport.</summary>
    public void Draw(World world, SceneObject branch)
    {
        world.Draw(list, branch);
        list.Sort();
        var viewport = new Vector2(device.Viewport.Width, device.Viewport.Height);
        Sift(viewport);
        var toViewport = Matrix3x2.CreateScale(viewport * new Vector2(1, -1) / Camera.View.Size) with { Translation = viewport / 2 };
        Sheet.Piece? piece = null;
        Cutout picture = default;
        for (var i = sieve.Parts.Count - 1; i >= 0; i--)
        {
            var (index, area) = sieve.Parts[i];
            ref readonly var quad = ref list[index];
            if (piece == null || quad.Picture != picture) piece = PieceOf(picture = quad.Picture);
            if (piece.IsBroken) continue;
            if (area == null) Put(quad.Corners, piece, toViewport);
            else PutPart(quad, area.Value, piece, toViewport);
        }
        Flush();
    }

    /// <summary>Stretches a part of a texture, counted from 0 to 1, over pixels of the viewport.</summary>
    public void Copy(Texture2D source, Rect part, Rect area, float brightness = 1)
    {
        var colour = new Vector4(new Vector3(brightness), 1);
        var target = Reserve(source);
        target[0] = Vertex(area.Min, part.Min, colour);
        target[1] = Vertex(new(area.Right, area.Y), new(part.Right, part.Y), colour);
        target[2] = Vertex(area.Max, part.Max, colour);
        target[3] = Vertex(new(area.X, area.Top), new(part.X, part.Top), colour);
        Flush();
    }

    /// <summary>Lets go of all pictures.</summary>
    public void Forget()
    {
        sheet?.Clear();
        pages.Clear();
    }

    public void Dispose()
    {
        pages.Clear();
        sheet?.Dispose();
        effect.Dispose();
    }

    void Sift(Vector2 viewport)
    {
        sieve.Begin(viewport);
        for (var i = list.Count - 1; i >= 0; i--)
        {
            ref readonly var quad = ref list[i];
            var piece = sheet!.Held(quad.Picture);
            // Missing pages are decoded side by side, and not one after the other as their turn comes.
            if (piece == null && quad.Picture.Texture is not MemoryTexture) pages.Request(quad.Picture.Texture);
            sieve.Add(i, quad, piece is { IsBroken: false } ? piece.Coverage : null);
        }
    }

    Sheet.Piece PieceOf(in Cutout picture)
    {
        if (sheet!.Find(picture) is { } piece) return piece;
        Flush();
        sheet.StartAfresh();
        return sheet.Find(picture)!;
    }

    void PutPart(in Quad quad, Rect area, Sheet.Piece piece, in Matrix3x2 toViewport)
    {
        var shape = new Polygon(quad.Corners);
        shape.Clip(area);
        for (var i = 0; i < shape.Quads; i++) Put(shape.Quad(i), piece, toViewport);
    }

    void Put(in FourCorners corners, Sheet.Piece piece, in Matrix3x2 toViewport)
    {
        var target = Reserve(piece.Texture);
        var next = 0;
        foreach (var (place, pixel, colour) in corners)
            target[next++] = Vertex(Vector2.Transform(place, toViewport), pixel * piece.Scale + piece.Offset, colour);
    }

    Span<VertexPositionColorTexture> Reserve(Texture2D source)
    {
        if (source != texture || waiting == BatchSize) Flush();
        texture = source;
        return vertices.AsSpan(4 * waiting++, 4);
    }

    void Flush()
    {
        if (waiting == 0) return;
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        effect.CurrentTechnique.Passes[0].Apply();
        (device.Textures[0], device.SamplerStates[0]) = (texture, SamplerState.LinearClamp);
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, vertices, 0, waiting * 4, indices, 0, waiting * 2);
        waiting = 0;
        Batches++;
    }

    static VertexPositionColorTexture Vertex(Vector2 place, Vector2 coordinate, Vector4 colour)
    {
        colour = colour * 255 + new Vector4(.5f);
        var packed = new Xna.Color((byte)colour.X, (byte)colour.Y, (byte)colour.Z, (byte)colour.W);
        return new(new(place.X, place.Y, 0), packed, new(coordinate.X, coordinate.Y));
    }

    static short[] MakeIndices()
    {
        ReadOnlySpan<short> twoTriangles = [0, 1, 2, 0, 2, 3];
        var indices = new short[BatchSize * 6];
        for (var i = 0; i < indices.Length; i++) indices[i] = (short)(i / 6 * 4 + twoTriangles[i % 6]);
        return indices;
    }
}
