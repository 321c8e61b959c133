using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>How much of each pixel a glyph covers, with the top row first.</summary>
/// <param name="Left">Pixels from the pen to the left edge.</param>
/// <param name="Top">Pixels from the baseline down to the upper edge; usually negative.</param>
sealed record GlyphBitmap(int Left, int Top, int Width, int Height)
{
    /// <summary>
    /// One byte for each pixel, and a few spare ones at the end, because a <see cref="RoundPen"/> may write past the last pixel.
    /// </summary>
    public byte[] Coverage { get; } = new byte[Width * Height + RoundPen.Stride];

    /// <summary>
    /// Returns the glyph with an outline round its edge. The outline also extends downwards by <paramref name="drop"/>, which makes the
    /// letter look thick.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public GlyphBitmap Thickened(float radius, float drop)
    {
        var pen = new RoundPen(radius, drop);
        var reach = pen.Reach;
        var thick = new GlyphBitmap(Left - reach, Top - reach, Width + 2 * reach, Height + pen.Height - 1);
        for (var y = 1; y < Height - 1; y++)
            for (var x = 1; x < Width - 1; x++)
            {
                var at = y * Width + x;
                if (Coverage[at] == 0) continue;
                if (IsInside(at)) thick.Coverage[(y + reach) * thick.Width + x + reach] = byte.MaxValue;
                else pen.Stamp(thick, y * thick.Width + x, Coverage[at]);
            }
        return thick;
    }

    bool IsInside(int at) => (Coverage[at] & Coverage[at - 1] & Coverage[at + 1] & Coverage[at - Width] & Coverage[at + Width]) == 255;
}
