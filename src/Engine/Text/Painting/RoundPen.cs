using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Vorniks.Engine;

/// <summary>
/// Draws the outline of a letter, by stamping a disc on every pixel of the letter's edge. The disc is stretched downwards, which makes the
/// letter look thick.
/// </summary>
sealed class RoundPen
{
    /// <summary>How many pixels are stamped at once.</summary>
    public const int Stride = 16;

    readonly int width;

    // How far each pixel is inside or outside the edge of the disc, in 255ths of a pixel. Distances of more than a pixel are stored as 255.
    readonly byte[] inside;
    readonly byte[] outside;

    public RoundPen(float radius, float drop)
    {
        Reach = (int)MathF.Ceiling(radius);
        Height = 2 * Reach + 1 + (int)MathF.Ceiling(drop);
        width = (2 * Reach + Stride) / Stride * Stride;
        (inside, outside) = (new byte[width * Height], new byte[width * Height]);
        for (var i = 0; i < inside.Length; i++)
        {
            var point = new Vector2(i % width - Reach, i / width - Reach);
            var depth = (int)(255 * (radius - Vector2.Distance(point, new(0, Math.Clamp(point.Y, 0, drop)))));
            (inside[i], outside[i]) = (byte.CreateSaturating(depth), byte.CreateSaturating(-depth));
        }
    }

    /// <summary>How far the pen extends from its centre to the left, to the right and upwards, in whole pixels.</summary>
    public int Reach { get; }

    public int Height { get; }

    /// <param name="corner">The index of the target's pixel under the pen's upper left corner.</param>
    /// <param name="coverage">How much of this edge pixel the letter covers: it makes the outline as smooth as the letter itself.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Stamp(GlyphBitmap target, int corner, byte coverage)
    {
        var edge = Vector128.Create(coverage);
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < width; x += Stride)
            {
                var (from, to) = (y * width + x, corner + y * target.Width + x);
                var ink = Vector128.AddSaturate(edge, Vector128.Create(inside, from));
                ink = Vector128.SubtractSaturate(ink, Vector128.Create(outside, from));
                Vector128.Max(ink, Vector128.Create(target.Coverage, to)).CopyTo(target.Coverage, to);
            }
    }
}
