using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>How much of each pixel a letter covers, rows from the top.</summary>
/// <param name="Left">From the pen to the left edge.</param>
/// <param name="Top">From the baseline down to the upper edge: mostly negative.</param>
sealed record GlyphBitmap(int Left, int Top, int Width, int Height)
{
    public byte[] Coverage { get; } = new byte[Width * Height];

    /// <summary>The shape with a round pen drawn along its edge, and all that pulled down by the drop.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public GlyphBitmap Thickened(float radius, float drop)
    {
        var reach = (int)MathF.Ceiling(radius);
        var (penWidth, penHeight) = (2 * reach + 1, 2 * reach + 1 + (int)MathF.Ceiling(drop));
        var pen = Pen(radius, drop, penWidth, penHeight);
        var thick = new GlyphBitmap(Left - reach, Top - reach, Width + penWidth - 1, Height + penHeight - 1);
        for (var y = 1; y < Height - 1; y++)
        for (var x = 1; x < Width - 1; x++)
        {
            var at = y * Width + x;
            if (Coverage[at] == 0) continue;
            if (IsInside(at)) thick.Coverage[(y + reach) * thick.Width + x + reach] = byte.MaxValue;
            else thick.Stamp(pen, penWidth, y * thick.Width + x, Coverage[at]);
        }
        return thick;
    }

    /// <summary>How deep each pixel lies inside the pen, in 255ths of a pixel; negative outside.</summary>
    static int[] Pen(float radius, float drop, int width, int height)
    {
        var pen = new int[width * height];
        for (var i = 0; i < pen.Length; i++)
        {
            var point = new Vector2(i % width - width / 2, i / width - width / 2);
            pen[i] = (int)(255 * (radius - Vector2.Distance(point, new(0, Math.Clamp(point.Y, 0, drop)))));
        }
        return pen;
    }

    bool IsInside(int at) => (Coverage[at] & Coverage[at - 1] & Coverage[at + 1] & Coverage[at - Width] & Coverage[at + Width]) == 255;

    // The coverage tells where in its pixel the true edge runs; adding it keeps the outline as smooth as the letter.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Stamp(int[] pen, int penWidth, int corner, int coverage)
    {
        for (var start = 0; start < pen.Length; start += penWidth, corner += Width)
        {
            var row = Coverage.AsSpan(corner, penWidth);
            for (var x = 0; x < row.Length; x++) row[x] = (byte)Math.Clamp(pen[start + x] + coverage, row[x], 255);
        }
    }
}
