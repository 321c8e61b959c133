using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>
/// A compressed picture. It stores only the pixels that differ from their left neighbour, and one bit per pixel to mark them. Our drawings
/// shrink to a quarter, and any part can still be read directly. The memory is outside the managed heap, so it causes no garbage
/// collection.
/// </summary>
sealed unsafe class PackedPixels : IPixels, IDisposable
{
    const int Word = 64;

    /// <summary>
    /// The length of a row in the index. Each row consists of the position of its first colour, followed by one bit for each pixel.
    /// </summary>
    readonly int stride;

    ulong* index;
    uint* colours;
    int rows;
    int count;

    public PackedPixels(int width, int height)
    {
        Width = width;
        Height = height;
        stride = 1 + (width + Word - 1) / Word;
        index = (ulong*)NativeMemory.Alloc((nuint)(stride * height), sizeof(ulong));
        // Allocates enough for the worst case: memory that is never written to costs nothing.
        colours = (uint*)NativeMemory.Alloc((nuint)((width + 1) * height), sizeof(uint));
    }

    public int Width { get; }
    public int Height { get; }
    public bool IsWhole => rows == Height;
    public long Bytes => (long)stride * Height * sizeof(ulong) + (long)count * sizeof(uint);

    /// <summary>Appends the next row, starting from the top.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Add(ReadOnlySpan<uint> row)
    {
        if (IsWhole || row.Length != Width) throw new InvalidDataException("Its pixels do not fit its size.");
        var bits = index + rows++ * stride;
        *bits++ = (ulong)count;
        var next = colours + count;
        var last = *next++ = 0;
        for (var left = 0; left < row.Length; left += Word)
        {
            var part = row.Slice(left, Math.Min(Word, row.Length - left));
            ulong changes = 0;
            for (var x = 0; x < part.Length; x++)
            {
                // No branch here: the edges in a drawing are too irregular for the processor to predict.
                var differs = part[x] != last ? 1ul : 0;
                *next = last = part[x];
                next += differs;
                changes |= differs << x;
            }
            *bits++ = changes;
        }
        count = (int)(next - colours);
        if (IsWhole) colours = (uint*)NativeMemory.Realloc(colours, (nuint)count * sizeof(uint));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Read(int x, int y, Span<uint> to)
    {
        if ((uint)y >= rows || x < 0 || x + to.Length > Width) throw new ArgumentOutOfRangeException(null, "That lies beyond the picture.");
        var colour = colours + index[y * stride];
        var bits = index + y * stride + 1;
        for (; x >= Word; x -= Word) colour += BitOperations.PopCount(*bits++);
        if (x > 0) colour += BitOperations.PopCount(*bits << Word - x);
        for (; !to.IsEmpty; x = 0)
        {
            var part = to[..Math.Min(Word - x, to.Length)];
            var changes = *bits++ >> x;
            for (var i = 0; i < part.Length; i++, changes >>= 1) part[i] = *(colour += changes & 1);
            to = to[part.Length..];
        }
    }

    public void Dispose()
    {
        NativeMemory.Free(index);
        NativeMemory.Free(colours);
        index = null;
        colours = null;
        rows = 0;
    }
}
