using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>One decoded texture. Its megabytes lie outside the managed heap: they cause no collection, and are freed at once.</summary>
sealed unsafe class Page
{
    readonly int width;
    readonly int height;
    uint* pixels;

    /// <param name="world">Is told when the texture is broken.</param>
    public Page(Texture texture, int halvings, World? world)
    {
        (Halvings, width, height) = (halvings, (texture.Width + halvings) >> halvings, (texture.Height + halvings) >> halvings);
        Decoded = Task.Run(() => Decode(texture, world));
    }

    public Task Decoded { get; }

    /// <summary>0 or 1.</summary>
    public int Halvings { get; }

    public long KeptUntil { get; set; }

    /// <summary>Waits for the pixels. False for a broken texture.</summary>
    public bool TryRead(out Bitmap bitmap)
    {
        Decoded.Wait();
        bitmap = pixels == null ? default : new(new Span<uint>(pixels, width * height), width, height);
        return pixels != null;
    }

    public void Drop() => Decoded.ContinueWith(_ => Free(), TaskContinuationOptions.ExecuteSynchronously);

    void Decode(Texture texture, World? world)
    {
        try
        {
            pixels = (uint*)NativeMemory.AllocZeroed((nuint)(width * height), sizeof(uint));
            var filled = 0;
            texture.ReadRows(bytes =>
            {
                var rows = new Bitmap(MemoryMarshal.Cast<byte, uint>(bytes), texture.Width, bytes.Length / sizeof(uint) / texture.Width);
                var rest = new Span<uint>(pixels, width * height)[filled..];
                if (Halvings > 0) rows = rows.Halve(rest);
                else rows.Pixels.CopyTo(rest);
                filled += rows.Pixels.Length;
            });
        }
        catch (Exception fault)
        {
            Free();
            world?.Write(new(LogLevel.Error, $"The picture {texture.Name} cannot be shown: {fault.Message}", fault));
        }
    }

    void Free()
    {
        NativeMemory.Free(pixels);
        pixels = null;
    }
}
