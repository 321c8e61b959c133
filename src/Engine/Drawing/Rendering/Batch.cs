using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Vorniks.Engine;

/// <summary>Collects quads, in viewport pixels, and sends successive ones that share a texture to the device in one call.</summary>
sealed class Batch(GraphicsDevice device) : IDisposable
{
    const int Size = 4096;

    readonly SpriteEffect effect = new(device);
    readonly VertexPositionColorTexture[] vertices = new VertexPositionColorTexture[Size * 4];
    readonly short[] indices = MakeIndices();
    Texture2D? texture;
    int waiting;

    public int Calls { get; set; }

    public void Put(in FourCorners corners, Piece piece, in Matrix3x2 toViewport)
    {
        var target = Reserve(piece.SheetTexture!.Texture);
        var next = 0;
        var toSheet = piece.ToSheet;
        var texel = Vector2.One / piece.SheetTexture.Size;
        foreach (var (place, pixel, colour) in corners)
            target[next++] = Vertex(Vector2.Transform(place, toViewport), Vector2.Transform(pixel, toSheet) * texel, colour);
    }

    /// <param name="part">The part of the texture to draw, in coordinates from 0 to 1.</param>
    public void Put(Texture2D source, Rect part, Rect area, Vector4 colour)
    {
        var target = Reserve(source);
        target[0] = Vertex(area.Min, part.Min, colour);
        target[1] = Vertex(new(area.Right, area.Y), new(part.Right, part.Y), colour);
        target[2] = Vertex(area.Max, part.Max, colour);
        target[3] = Vertex(new(area.X, area.Top), new(part.X, part.Top), colour);
    }

    public void Flush()
    {
        if (waiting == 0) return;
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        effect.CurrentTechnique.Passes[0].Apply();
        (device.Textures[0], device.SamplerStates[0]) = (texture, SamplerState.LinearClamp);
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, vertices, 0, waiting * 4, indices, 0, waiting * 2);
        waiting = 0;
        Calls++;
    }

    public void Dispose() => effect.Dispose();

    Span<VertexPositionColorTexture> Reserve(Texture2D source)
    {
        if (source != texture || waiting == Size) Flush();
        texture = source;
        return vertices.AsSpan(4 * waiting++, 4);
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
        var indices = new short[Size * 6];
        for (var i = 0; i < indices.Length; i++) indices[i] = (short)(i / 6 * 4 + twoTriangles[i % 6]);
        return indices;
    }
}
