namespace Vorniks.Engine;

/// <summary>Square cells over the viewport, from its lower left corner. A set of them is a number a row, a bit a cell.</summary>
readonly struct CellGrid
{
    public const int MostColumns = 36;

    readonly Vector2 lastCell;

    /// <param name="viewport">In pixels.</param>
    public CellGrid(Vector2 viewport)
    {
        // Cuts between whole pixels leave no seam, and devices shade four by four.
        var cells = viewport / (4 * MathF.Ceiling(viewport.X / (4 * MostColumns)));
        FromWorld = Matrix3x2.CreateTranslation(-Camera.View.Min) * Matrix3x2.CreateScale(cells / Camera.View.Size);
        Matrix3x2.Invert(FromWorld, out var toWorld);
        ToWorld = toWorld;
        ToViewport = Matrix3x2.CreateScale(viewport * new Vector2(1, -1) / Camera.View.Size) with { Translation = viewport / 2 };
        lastCell = Vector2.Round(cells, MidpointRounding.ToPositiveInfinity) - Vector2.One;
    }

    public Matrix3x2 FromWorld { get; }
    public Matrix3x2 ToWorld { get; }

    /// <summary>From the world to pixels, y down.</summary>
    public Matrix3x2 ToViewport { get; }

    public Cells All => new(0, 0, (int)lastCell.X, (int)lastCell.Y);

    /// <param name="bounds">In cells.</param>
    public Cells Under(Rect bounds)
    {
        var (min, max) = (Vector2.Clamp(bounds.Min, default, lastCell), Vector2.Clamp(bounds.Max, default, lastCell));
        return new((int)min.X, (int)min.Y, (int)max.X, (int)max.Y);
    }

    /// <summary>Joins some of a quad's cells to rectangles: each as wide as it can be, then as high.</summary>
    /// <param name="rows">From the bottom of the quad's cells. They are used up.</param>
    public void Gather(int index, Cells cells, Span<ulong> rows, List<Part> parts)
    {
        if (!rows.ContainsAnyExcept(cells.Columns)) parts.Add(new(index, null));
        else
            for (var y = 0; y < rows.Length; y++)
                while (rows[y] != 0)
                {
                    var left = BitOperations.TrailingZeroCount(rows[y]);
                    var width = BitOperations.TrailingZeroCount(~(rows[y] >> left));
                    var (run, top) = ((1ul << width) - 1 << left, y);
                    while (top < rows.Length && (rows[top] & run) == run) rows[top++] &= ~run;
                    parts.Add(new(index, new Rect(left, cells.Bottom + y, width, top - y).Transformed(ToWorld)));
                }
    }
}

/// <summary>All four sides belong to it.</summary>
readonly record struct Cells(int Left, int Bottom, int Right, int Top)
{
    public ulong Columns => (2ul << Right) - (1ul << Left);
    public int Rows => Top - Bottom + 1;
    public int Count => (Right - Left + 1) * Rows;
}

/// <param name="Index">Of its quad.</param>
/// <param name="Area">In the world; null for the whole quad.</param>
readonly record struct Part(int Index, Rect? Area);
