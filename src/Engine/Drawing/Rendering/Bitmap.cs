using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>Premultiplied RGBA in memory, rows from the top.</summary>
readonly ref struct Bitmap(Span<uint> pixels, int width, int height)
{
    /// <summary>How much red, green and blue contribute to the brightness of a pixel.</summary>
    public static Vector3 Brightness => new(.3f, .59f, .11f);

    public Span<uint> Pixels { get; } = pixels[..(width * height)];
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>
    /// Fills the bitmap with the part of the source that starts at this position. Outside the limits, the nearest pixels inside them are
    /// repeated.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void CopyFrom(IPixels source, int left, int top, Rect limits)
    {
        limits = limits.Intersect(new(0, 0, source.Width, source.Height));
        var (first, end) = (Math.Max(0, (int)limits.X - left), Math.Min(Width, (int)limits.Right - left));
        for (var y = 0; y < Height; y++)
        {
            var row = Row(y);
            source.Read(left + first, Math.Clamp(top + y, (int)limits.Y, (int)limits.Top - 1), row[first..end]);
            row[..first].Fill(row[first]);
            row[end..].Fill(row[end - 1]);
        }
    }

    /// <summary>
    /// Returns the picture at half its size, where each pixel is the average of four. The <paramref name="room"/> for the result may be the
    /// bitmap's own memory.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Bitmap Halve(Span<uint> room)
    {
        const uint Even = 0x00ff00ff, Rounding = 0x00020002;
        var half = new Bitmap(room, (Width + 1) / 2, (Height + 1) / 2);
        for (var y = 0; y < half.Height; y++)
        {
            Span<uint> upper = Row(2 * y), lower = Row(Math.Min(2 * y + 1, Height - 1)), to = half.Row(y);
            for (var x = 0; x < to.Length; x++)
            {
                var next = Math.Min(2 * x + 1, upper.Length - 1);
                uint a = upper[2 * x], b = upper[next], c = lower[2 * x], d = lower[next];
                // Adds up two channels at a time: each has a spare byte above it for the sum.
                var redBlue = (a & Even) + (b & Even) + (c & Even) + (d & Even) + Rounding;
                var greenAlpha = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + Rounding;
                to[x] = redBlue >> 2 & Even | (greenAlpha >> 2 & Even) << 8;
            }
        }
        return half;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void TurnGrey()
    {
        foreach (ref var pixel in Pixels)
        {
            var grey = (uint)Vector3.Dot(new(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255), Brightness);
            pixel = pixel & 0xff000000 | grey * 0x010101;
        }
    }

    Span<uint> Row(int y) => Pixels.Slice(y * Width, Width);
}
