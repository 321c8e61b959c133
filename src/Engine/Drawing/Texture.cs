using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>Pixels that sprites lie on. It knows no device: the renderer asks for the pixels when it first needs them.</summary>
public class Texture(string name, int width, int height, Texture.Reader read)
{
    const int RowsAtOnce = 8;

    /// <summary>Hands over premultiplied RGBA, rows from the top. May be called on any thread, and more than once.</summary>
    /// <param name="room">Holds an even number of rows, for a reader that has no pixels in memory.</param>
    /// <param name="take">Is given all rows at once, or one roomful after the other.</param>
    public delegate void Reader(Span<byte> room, Action<Span<byte>> take);

    public Texture(string name, int width, int height, Func<byte[]> load) : this(name, width, height, (_, take) => take(load())) { }

    public string Name => name;
    public int Width => width;
    public int Height => height;

    /// <summary>Its pictures are shown all together, so it goes to the device as it is.</summary>
    internal bool IsShownWhole { get; init; }

    /// <summary>
    /// Decodes it on another thread, so that the frame that first shows it need not wait. It is let go again after some seconds
    /// without use. Done at once in a game without a window.
    /// </summary>
    public Task Preload() => (this is MemoryTexture ? null : Shared.Find<PageStore>())?.Request(this).Decoded ?? Task.CompletedTask;

    /// <summary>Those that are decoded now, and the memory that each takes. None in a game without a window.</summary>
    public static IEnumerable<(string Name, long Bytes)> InMemory() => Shared.Find<PageStore>()?.Sizes ?? [];

    /// <summary>A few rows at a time, so that a page that is kept at half its size never lies in memory whole.</summary>
    internal unsafe void ReadRows(Action<Span<byte>> take)
    {
        var size = width * 4 * RowsAtOnce;
        // The pool of arrays keeps one for each thread, and loading threads come and go.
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

    /// <summary>All that the <see cref="Reader"/> hands over.</summary>
    public byte[] LoadPixels()
    {
        using var pixels = new MemoryStream();
        ReadRows(rows => pixels.Write(rows));
        return pixels.ToArray();
    }
}
