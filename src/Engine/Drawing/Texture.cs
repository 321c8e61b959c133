namespace Vorniks.Engine;

/// <summary>Pixels that sprites lie on. It knows no device: the renderer asks for the pixels when it first needs them.</summary>
/// <param name="read">Fills the room with premultiplied RGBA, rows from the top. May be called on any thread, and more than once.</param>
public class Texture(string name, int width, int height, Action<Span<byte>> read)
{
    public Texture(string name, int width, int height, Func<byte[]> load) : this(name, width, height, room => load().CopyTo(room)) { }

    public string Name => name;
    public int Width => width;
    public int Height => height;

    /// <summary>
    /// Decodes it on another thread, so that the frame that first shows it need not wait. It is let go again after some seconds
    /// without use. Done at once in a game without a window.
    /// </summary>
    public Task Preload() => Shared.Find<PageStore>()?.Request(this).Decoded ?? Task.CompletedTask;

    internal void ReadPixels(Span<byte> room) => read(room);

    internal byte[] LoadPixels()
    {
        var pixels = new byte[width * height * 4];
        read(pixels);
        return pixels;
    }
}
