using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>
/// The pixels of one or more sprites. A texture does not know about the graphics device: the renderer asks for the pixels when it first
/// needs them.
/// </summary>
public class Texture(string name, int width, int height, Texture.Reader read)
{
    const int RowsAtOnce = 8;

    /// <summary>Supplies premultiplied RGBA, top row first. May be called on any thread, and more than once.</summary>
    /// <param name="room">A buffer for an even number of rows, for readers that do not have all pixels in memory.</param>
    /// <param name="take">Receives all rows at once, or one buffer at a time.</param>
    public delegate void Reader(Span<byte> room, Action<Span<byte>> take);

    public Texture(string name, int width, int height, Func<byte[]> load) : this(name, width, height, (_, take) => take(load())) { }

    public string Name => name;
    public int Width => width;
    public int Height => height;

    /// <summary>True if all pictures of the texture are shown together. It is then copied to the device as a whole.</summary>
    internal bool IsShownWhole { get; init; }

    /// <summary>
    /// Decodes the texture on another thread, so that the frame that first shows it need not wait. The pixels are freed after some seconds
    /// without use. Does nothing in a game without a window.
    /// </summary>
    public Task Preload() => (this is MemoryTexture ? null : Shared.Find<PageStore>())?.Request(this).Decoded ?? Task.CompletedTask;

    /// <summary>The textures that are decoded at the moment, with the memory that each takes. None in a game without a window.</summary>
    public static IEnumerable<(string Name, long Bytes)> InMemory() => Shared.Find<PageStore>()?.Sizes ?? [];

    /// <summary>Reads a few rows at a time, so that a texture that is kept at half its size is never in memory at its full size.</summary>
    internal unsafe void ReadRows(Action<Span<byte>> take)
    {
        var size = width * 4 * RowsAtOnce;
        // Not ArrayPool, which would keep a buffer for every short-lived loading thread.
        var room = NativeMemory.Alloc((nuint)size);
        try
        {
            read(new(room, size), take);
        }
        finally
        {
            NativeMemory.Free(room);
        }
    }

    /// <summary>All pixels that the <see cref="Reader"/> supplies.</summary>
    public byte[] LoadPixels()
    {
        using var pixels = new MemoryStream();
        ReadRows(rows => pixels.Write(rows));
        return pixels.ToArray();
    }
}
