namespace Vorniks.Engine;

/// <summary>A texture that is painted by the game, such as a letter, and needs no decoding.</summary>
public sealed class MemoryTexture : Texture
{
    public MemoryTexture(string name, int width, int height) : this(name, width, height, new byte[width * height * 4]) { }

    MemoryTexture(string name, int width, int height, byte[] pixels) : base(name, width, height, () => pixels) => Pixels = pixels;

    /// <summary>Premultiplied RGBA, rows from the top. Paint before it is first drawn: the renderer takes a copy.</summary>
    public byte[] Pixels { get; }
}
