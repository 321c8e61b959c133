using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>A texture of the device that the <see cref="Sheet"/> paints on. It can take any size, and so serves again and again.</summary>
sealed class SheetTexture : IDisposable
{
    readonly Gl gl;
    readonly int name;

    /// <param name="usualSize">Of a square that it can become without garbage.</param>
    public SheetTexture(GraphicsDevice device, Gl gl, int usualSize)
    {
        // MonoGame leaves a new texture bound, and goes on believing in the old one.
        var old = gl.Texture;
        (Texture, Coverage) = (new(device, 1, 1), new(usualSize, usualSize));
        this.gl = gl;
        name = gl.Texture;
        gl.Texture = old;
    }

    /// <summary>It does not know its size.</summary>
    public Texture2D Texture { get; }

    public Coverage Coverage { get; }

    /// <summary>Null when it holds one large picture and nothing else.</summary>
    public SheetAllocator? Allocator { get; set; }

    public Vector2 Size { get; private set; }

    /// <summary>What was painted is lost.</summary>
    public void Resize(int width, int height)
    {
        Size = new(width, height);
        Coverage.Resize(width, height);
        gl.Resize(name, width, height);
    }

    /// <summary>The corner must be one of the coverage's blocks.</summary>
    public void Paint(Bitmap picture, int left, int top)
    {
        Coverage.Survey(picture, left, top);
        gl.Upload(name, picture, left, top);
    }

    public void Dispose() => Texture.Dispose();
}
