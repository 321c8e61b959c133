using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>
/// Works out in which cells a quad is visible and which cells it hides, and remembers that for as long as the quad does not change.
/// </summary>
sealed class Outlines
{
    Memory now = new(), last = new();
    Vector2 viewport;

    /// <param name="viewport">In pixels.</param>
    public void NextFrame(Vector2 viewport)
    {
        if (viewport == this.viewport) (now, last) = (last, now);
        else last.Clear();
        now.Clear();
        this.viewport = viewport;
    }

    /// <summary>Returns where the quad is visible and what it hides, row by row from the bottom. Valid until the next call.</summary>
    public ReadOnlySpan<Row> Of(in Quad quad, in OcclusionCuller.Sight sight, Piece piece, in CellGrid grid)
    {
        var start = now.Starts[sight.Fingerprint] = now.Rows.Count;
        CollectionsMarshal.SetCount(now.Rows, start + sight.Cells.Rows);
        var rows = CollectionsMarshal.AsSpan(now.Rows)[start..];
        if (last.Starts.TryGetValue(sight.Fingerprint, out var known))
            CollectionsMarshal.AsSpan(last.Rows).Slice(known, rows.Length).CopyTo(rows);
        else if (quad.TryMapToPixels(out var toPage))
            Trace(sight.Cells, rows, piece, grid.ToWorld * toPage * piece.ToSheet, quad.IsSolidRectangle ? Filled(quad, grid) : default);
        else rows.Fill(new(sight.Cells.Columns, 0));
        return rows;
    }

    /// <summary>
    /// The area that the quad fills, in cells. A quad that reaches the edge of the viewport fills the cells there, even if they extend
    /// beyond the edge.
    /// </summary>
    static Rect Filled(in Quad quad, in CellGrid grid)
    {
        const float Rounding = .001f;
        var (bounds, edge) = (quad.Bounds.Transformed(grid.FromWorld), Vector2.Transform(Camera.View.Max, grid.FromWorld));
        var max = bounds.Max + new Vector2(Rounding);
        return Rect.Between(bounds.Min - new Vector2(Rounding), max + new Vector2(max.X >= edge.X ? 1 : 0, max.Y >= edge.Y ? 1 : 0));
    }

    /// <param name="filled">The area in which the quad hides what is behind it, wherever its picture is opaque.</param>
    static void Trace(Cells cells, Span<Row> rows, Piece piece, Matrix3x2 toSheet, Rect filled)
    {
        // A linear filter also reads pixels that are half a pixel further away.
        var reach = (Vector2.Abs(new(toSheet.M11, toSheet.M12)) + Vector2.Abs(new(toSheet.M21, toSheet.M22)) + Vector2.One) / 2;
        var (first, last) = (piece.Plot.Area.Min, piece.Plot.Area.Max - Vector2.One);
        var coverage = piece.SheetTexture!.Coverage;
        for (var y = cells.Bottom; y <= cells.Top; y++)
        {
            ulong shows = 0, hides = 0;
            var fillsRow = y >= filled.Y && y + 1 <= filled.Top;
            for (var x = cells.Left; x <= cells.Right; x++)
            {
                var middle = Vector2.Transform(new(x + .5f, y + .5f), toSheet);
                var (min, max) = (Vector2.ClampNative(middle - reach, first, last), Vector2.ClampNative(middle + reach, first, last));
                var cover = coverage.Between(min, max);
                if (cover != Cover.Empty) shows |= 1ul << x;
                if (cover == Cover.Solid && fillsRow && x >= filled.X && x + 1 <= filled.Right) hides |= 1ul << x;
            }
            rows[y - cells.Bottom] = new(shows, hides);
        }
    }

    /// <summary>Two sets of cells in one row, with a bit for each cell.</summary>
    public readonly record struct Row(ulong Shows, ulong Hides);

    sealed class Memory
    {
        /// <summary>Where each quad's part of <see cref="Rows"/> starts, by the quad's fingerprint.</summary>
        public Dictionary<ulong, int> Starts { get; } = new(512);

        public List<Row> Rows { get; } = new(4096);

        public void Clear()
        {
            Starts.Clear();
            Rows.Clear();
        }
    }
}
