using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Vorniks.Engine;

/// <summary>Records, in blocks of a few pixels, where a texture is fully transparent and where it is opaque.</summary>
sealed class Coverage(int width, int height)
{
    public const int Block = 4;

    const uint Opaque = 0xff000000;

    Cover[] blocks = new Cover[Blocks(width) * Blocks(height)];
    int columns = Blocks(width);

    public void Resize(int width, int height)
    {
        columns = Blocks(width);
        if (blocks.Length < columns * Blocks(height)) blocks = new Cover[columns * Blocks(height)];
    }

    /// <summary>Records a picture that is painted on the texture. Its left and top must be multiples of <see cref="Block"/>.</summary>
    public void Survey(Bitmap picture, int left, int top)
    {
        for (var y = 0; y < picture.Height; y += Block)
        {
            var band = picture.Pixels[(y * picture.Width)..(Math.Min(y + Block, picture.Height) * picture.Width)];
            var row = blocks.AsSpan((top + y) / Block * columns + left / Block, Blocks(picture.Width));
            for (var x = 0; x < row.Length; x++) row[x] = CoverOf(band, x * Block, picture.Width);
        }
    }

    /// <summary>The coverage of the pixels between two corners, both included.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Cover Between(Vector2 min, Vector2 max)
    {
        var left = (int)min.X / Block;
        var right = (int)max.X / Block;
        var bottom = (int)max.Y / Block;
        Cover found = default;
        for (var y = (int)min.Y / Block; y <= bottom && found != Cover.Mixed; y++)
            for (var x = left; x <= right; x++) found |= blocks[y * columns + x];
        return found;
    }

    static int Blocks(int pixels) => (pixels + Block - 1) / Block;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Cover CoverOf(ReadOnlySpan<uint> band, int x, int width)
    {
        if (width < Block) return Cover.Mixed;
        var (any, all) = (Vector128<uint>.Zero, Vector128<uint>.AllBitsSet);
        // Always reads four pixels. If the last block of a row is narrower, that includes some pixels of the block before it.
        for (var i = Math.Min(x, width - Block); i < band.Length; i += width)
        {
            var four = Vector128.Create(band[i..]);
            (any, all) = (any | four, all & four);
        }
        return any == Vector128<uint>.Zero ? Cover.Empty
            : Vector128.GreaterThanOrEqualAll(all, Vector128.Create(Opaque)) ? Cover.Solid
            : Cover.Mixed;
    }
}

[Flags]
enum Cover : byte
{
    Empty = 1,
    Solid = 2,
    Mixed = Empty | Solid,
}
