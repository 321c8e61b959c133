namespace Vorniks.Engine;

/// <summary>Lends out parts of a texture, in whole squares of a grid, and takes them back in any order.</summary>
/// <param name="width">In pixels, like all lengths here. Must be a multiple of <see cref="Columns"/>.</param>
sealed class SheetAllocator(int width, int height)
{
    const int Columns = 128;

    /// <summary>
    /// In squares. Areas up to this height are kept apart from the rest: if letters were scattered everywhere, no large gap would be left.
    /// </summary>
    const int Low = 3;

    readonly int square = width / Columns;

    /// <summary>The squares that are in use: a number for each row, with a bit for each square.</summary>
    readonly UInt128[] taken = new UInt128[height / (width / Columns)];

    public bool TryTake(int width, int height, out Plot plot)
    {
        var (columns, rows) = (Squares(width), Squares(height));
        for (var i = 0; i + rows <= taken.Length; i++)
        {
            var top = rows > Low ? i : taken.Length - rows - i;
            if (FirstGap(taken.AsSpan(top, rows), columns) is not (< Columns and var left)) continue;
            Flip(plot = new(left * square, top * square, width, height));
            return true;
        }
        plot = default;
        return false;
    }

    public void Return(Plot plot) => Flip(plot);

    static int FirstGap(ReadOnlySpan<UInt128> rows, int columns)
    {
        var starts = UInt128.MaxValue;
        foreach (var row in rows) starts &= ~row;
        // Before each round, the set bits mark gaps of at least this many free squares. The number doubles until the gaps are wide enough.
        for (var free = 1; free < columns; free = Math.Min(2 * free, columns)) starts &= starts >> Math.Min(free, columns - free);
        return (int)UInt128.TrailingZeroCount(starts);
    }

    void Flip(Plot plot)
    {
        var columns = UInt128.MaxValue >> Columns - Squares(plot.Width) << plot.X / square;
        foreach (ref var row in taken.AsSpan(plot.Y / square, Squares(plot.Height))) row ^= columns;
    }

    int Squares(int pixels) => (pixels + square - 1) / square;
}

/// <summary>An area of a texture in whole pixels, counted from the upper left corner.</summary>
readonly record struct Plot(int X, int Y, int Width, int Height)
{
    public Rect Area => new(X, Y, Width, Height);
}
