namespace Vorniks.Engine;

/// <summary>Pixels that sprites lie on. It knows no device: the renderer asks for the pixels when it first needs them.</summary>
/// <param name="load">Premultiplied RGBA, rows from the top. May be called on any thread, and more than once.</param>
public class Texture(string name, int width, int height, Func<byte[]> load)
{
    public string Name => name;
    public int Width => width;
    public int Height => height;

    internal byte[] LoadPixels() => load();
}
