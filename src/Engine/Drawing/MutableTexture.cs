namespace Vorniks.Engine;

/// <summary>A texture that is painted on while the game runs. The renderer sends only what has changed to the device.</summary>
public sealed class MutableTexture : Texture
{
    Rect? dirty;

    public MutableTexture(string name, int width, int height) : this(name, width, height, new byte[width * height * 4]) { }

    MutableTexture(string name, int width, int height, byte[] pixels) : base(name, width, height, () => pixels) => Pixels = pixels;

    /// <summary>Premultiplied RGBA, rows from the top. Call <see cref="MarkDirty"/> after writing.</summary>
    public byte[] Pixels { get; }

    /// <summary>Goes up with every change.</summary>
    public int Version { get; private set; }

    /// <param name="region">Whole pixels, counted from the upper left corner.</param>
    public void MarkDirty(Rect region)
    {
        dirty = dirty?.Union(region) ?? region;
        Version++;
    }

    /// <summary>All that has changed since the last call; empty when nothing has.</summary>
    public Rect TakeDirty()
    {
        (var region, dirty) = (dirty ?? default, null);
        return region;
    }
}
