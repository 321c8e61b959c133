using Microsoft.Xna.Framework.Graphics;

namespace Vorniks.Engine;

/// <summary>A texture of the device that the <see cref="Sheet"/> paints on. It can be resized, and so is used again and again.</summary>
sealed class SheetTexture : IDisposable
{
    readonly GraphicsDevice device;
    readonly Gl? gl;
    readonly int name;

    /// <param name="gl">If null, MonoGame does all the work, which is slower.</param>
    /// <param name="usualSize">Side of a square in pixels. Resizing the texture up to this size allocates no managed memory.</param>
    public SheetTexture(GraphicsDevice device, Gl? gl, int usualSize)
    {
        this.device = device;
        this.gl = gl;
        Coverage = new(usualSize, usualSize);
        Texture = NewTexture(1, 1);
        name = gl?.Texture ?? 0;
    }

    /// <summary>Use <see cref="Size"/> for its size: MonoGame may not know that the texture was resized.</summary>
    public Texture2D Texture { get; private set; }

    public Coverage Coverage { get; }

    /// <summary>Null if the texture holds one large picture and nothing else.</summary>
    public SheetAllocator? Allocator { get; set; }

    public Vector2 Size { get; private set; }

    /// <summary>Everything that was painted is lost.</summary>
    public void Resize(int width, int height)
    {
        Size = new(width, height);
        Coverage.Resize(width, height);
        if (gl != null) gl.Resize(name, width, height);
        else
        {
            Texture.Dispose();
            Texture = NewTexture(width, height);
        }
    }

    /// <summary>The left and top must be multiples of <c>Coverage.Block</c>.</summary>
    public void Paint(Bitmap picture, int left, int top)
    {
        Coverage.Survey(picture, left, top);
        if (gl != null) gl.Upload(name, picture, left, top);
        else Texture.SetData(0, new(left, top, picture.Width, picture.Height), picture.Pixels.ToArray(), 0, picture.Pixels.Length);
    }

    public void Dispose() => Texture.Dispose();

    Texture2D NewTexture(int width, int height)
    {
        var texture = new Texture2D(device, width, height);
        // Creating a texture binds it, but MonoGame would still believe that the old one is bound.
        device.Textures[0] = null;
        return texture;
    }
}
