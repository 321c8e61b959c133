/*
 * Decodes a texture on a pool thread into packed pixels in native memory, halving them on the way
 * if asked. The constructor starts the work, AwaitPixels blocks until it ends, and Drop releases
 * the memory. A failed decode is caught and leaves null pixels, so the task itself still completes
 * normally.
 */
using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>One decoded texture.</summary>
sealed class Page
{
    PackedPixels? pixels;

    /// <param name="world">Gets an error in its log if the texture is broken.</param>
    public Page(Texture texture, int halvings, World? world)
    {
        Halvings = halvings;
        Decoded = Task.Run(() => Decode(texture, world));
    }

    public Task Decoded { get; }

    /// <summary>How often the stored picture has been halved: 0 or 1.</summary>
    public int Halvings { get; }

    /// <summary>
    /// Counted in the page store's frames, which moves it forward at each request or touch.
    /// </summary>
    public long KeptUntil { get; set; }

    /// <summary>0 until the page is decoded.</summary>
    public long Bytes => Decoded.IsCompleted ? pixels?.Bytes ?? 0 : 0;

    /// <summary>Null for a broken texture.</summary>
    public IPixels? AwaitPixels()
    {
        Decoded.Wait();
        return pixels;
    }

    public void Drop()
    {
        // The task writes to unmanaged memory, so freeing must wait until it has ended.
        if (Decoded.IsCompleted) Free();
        else Decoded.ContinueWith(_ => Free(), TaskContinuationOptions.ExecuteSynchronously);
    }

    void Decode(Texture texture, World? world)
    {
        try
        {
            // Rounds up: a width of 5, halved once, gives 3.
            pixels = new((texture.Width + Halvings) >> Halvings, (texture.Height + Halvings) >> Halvings);
            texture.ReadRows(bytes => Add(MemoryMarshal.Cast<byte, uint>(bytes), texture.Width));
            if (!pixels.IsWhole) throw new InvalidDataException("It is cut short.");
        }
        catch (Exception fault)
        {
            Free();
            world?.Write(new(LogLevel.Error, $"The picture {texture.Name} cannot be shown: {fault.Message}", fault));
        }
    }

    void Add(Span<uint> rows, int width)
    {
        Span<uint> halved = stackalloc uint[pixels!.Width];
        while (!rows.IsEmpty)
        {
            // When halving, takes two rows at a time; a single row left at the end goes alone.
            var next = new Bitmap(rows, width, rows.Length > width ? 1 << Halvings : 1);
            pixels.Add(Halvings > 0 ? next.Halve(halved).Pixels : next.Pixels);
            rows = rows[next.Pixels.Length..];
        }
    }

    void Free()
    {
        pixels?.Dispose();
        pixels = null;
    }
}
