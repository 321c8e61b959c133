namespace Vorniks.Engine;

/// <summary>
/// A grid of square cells over the viewport, counted from its lower left corner. A set of cells is stored as one number for each row, with
/// a bit for each cell.
/// </summary>
readonly struct CellGrid
{
    public const int MostColumns = 36;

    readonly Vector2 lastCell;

    /// <param name="viewport">In pixels.</param>
    public CellGrid(Vector2 viewport)
    {
        // Cells are a multiple of four pixels wide: cuts between whole pixels leave no seam, and devices shade pixels in blocks of four by
        // four.
        var cells = viewport / (4 * MathF.Ceiling(viewport.X / (4 * MostColumns)));
        FromWorld = Matrix3x2.CreateTranslation(-Camera.View.Min) * Matrix3x2.CreateScale(cells / Camera.View.Size);
        Matrix3x2.Invert(FromWorld, out var toWorld);
        ToWorld = toWorld;
        ToViewport = Matrix3x2.CreateScale(viewport * new Vector2(1, -1) / Camera.View.Size) with { Translation = viewport / 2 };
        lastCell = Vector2.Round(cells, MidpointRounding.ToPositiveInfinity) - Vector2.One;
    }

    public Matrix3x2 FromWorld { get; }
    public Matrix3x2 ToWorld { get; }

    /// <summary>Maps the world to viewport pixels, y down.</summary>
    public Matrix3x2 ToViewport { get; }

    public Cells All => new(0, 0, (int)lastCell.X, (int)lastCell.Y);

    /// <param name="bounds">In cells.</param>
    public Cells Under(Rect bounds)
    {
        var (min, max) = (Vector2.Clamp(bounds.Min, default, lastCell), Vector2.Clamp(bounds.Max, default, lastCell));
        return new((int)min.X, (int)min.Y, (int)max.X, (int)max.Y);
    }

    /// <summary>Joins some of a quad's cells into rectangles: each as wide as possible, then as high as possible.</summary>
    /// <param name="rows">The cells to join, bottom row first. The method overwrites them.</param>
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

/// <summary>A rectangle of cells. All four bounds are inclusive.</summary>
readonly record struct Cells(int Left, int Bottom, int Right, int Top)
{
    public ulong Columns => (2ul << Right) - (1ul << Left);
    public int Rows => Top - Bottom + 1;
    public int Count => (Right - Left + 1) * Rows;
}

/// <param name="Index">Index of the quad in the draw list.</param>
/// <param name="Area">The part to draw, in world coordinates; null for the whole quad.</param>
readonly record struct Part(int Index, Rect? Area);
