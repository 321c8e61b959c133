using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>
/// Keeps from the device what would not change the picture: the empty parts of large quads, and all that lies behind something
/// solid. A software renderer pays for every pixel, and the layers of a place alone cover the screen three times.
/// It works on a grid over the viewport, a bit for each cell, and is given the quads from front to back.
/// </summary>
sealed class Sieve
{
    const int MostColumns = 36;

    /// <summary>In cells. Below this, more corners cost more than fewer pixels save.</summary>
    const int SmallestToCut = 48;

    ulong[] hidden = [];
    ulong[] shown = [];
    Matrix3x2 toCells;
    Matrix3x2 toWorld;
    Vector2 lastCell;

    /// <summary>What is left to draw, from front to back.</summary>
    public List<Part> Parts { get; } = new(2048);

    /// <param name="viewport">In pixels.</param>
    public void Begin(Vector2 viewport)
    {
        // Cuts between whole pixels leave no seam, and devices shade four by four.
        var cells = viewport / (4 * MathF.Ceiling(viewport.X / (4 * MostColumns)));
        toCells = Matrix3x2.CreateTranslation(-Camera.View.Min) * Matrix3x2.CreateScale(cells / Camera.View.Size);
        Matrix3x2.Invert(toCells, out toWorld);
        lastCell = Vector2.Round(cells, MidpointRounding.ToPositiveInfinity) - Vector2.One;
        if (hidden.Length <= lastCell.Y) (hidden, shown) = (new ulong[(int)lastCell.Y + 1], new ulong[(int)lastCell.Y + 1]);
        Array.Clear(hidden);
        Parts.Clear();
    }

    /// <param name="coverage">Null while its picture has not been looked at.</param>
    public void Add(int index, in Quad quad, Coverage? coverage)
    {
        var bounds = quad.Bounds.Transformed(toCells);
        var (min, max) = (Vector2.Clamp(bounds.Min, default, lastCell), Vector2.Clamp(bounds.Max, default, lastCell));
        var cells = new Cells((int)min.X, (int)min.Y, (int)max.X, (int)max.Y);
        if (IsHidden(cells)) return;
        if (coverage != null && bounds.Width * bounds.Height >= SmallestToCut && quad.TryMapToPixels(out var toPixels))
        {
            Sift(cells, coverage, toWorld * toPixels, quad.IsSolidRectangle ? WithinReach(bounds) : default);
            Gather(index, cells);
        }
        else Parts.Add(new(index, null));
    }

    bool IsHidden(Cells cells)
    {
        for (var y = cells.Bottom; y <= cells.Top; y++)
            if ((cells.Columns & ~hidden[y]) != 0) return false;
        return true;
    }

    /// <summary>What reaches the edge of the viewport fills the cells there, though they may go on beyond it.</summary>
    Rect WithinReach(Rect bounds)
    {
        const float Rounding = .001f;
        var edge = Vector2.Transform(Camera.View.Max, toCells);
        var max = bounds.Max + new Vector2(Rounding);
        return Rect.Between(bounds.Min - new Vector2(Rounding), max + new Vector2(max.X >= edge.X ? 1 : 0, max.Y >= edge.Y ? 1 : 0));
    }

    /// <summary>Notes in which cells the quad shows, and which it hides.</summary>
    /// <param name="filled">Where it lets nothing through if its picture does not.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Sift(Cells cells, Coverage coverage, Matrix3x2 toPixels, Rect filled)
    {
        var reach = (Vector2.Abs(new(toPixels.M11, toPixels.M12)) + Vector2.Abs(new(toPixels.M21, toPixels.M22))) / 2;
        for (var y = cells.Bottom; y <= cells.Top; y++)
        {
            shown[y] = 0;
            var fillsRow = y >= filled.Y && y + 1 <= filled.Top;
            for (var open = cells.Columns & ~hidden[y]; open != 0; open &= open - 1)
            {
                var x = BitOperations.TrailingZeroCount(open);
                var middle = Vector2.Transform(new(x + .5f, y + .5f), toPixels);
                var cover = coverage.Between(middle - reach, middle + reach);
                if (cover != Cover.Empty) shown[y] |= 1ul << x;
                if (cover == Cover.Solid && fillsRow && x >= filled.X && x + 1 <= filled.Right) hidden[y] |= 1ul << x;
            }
        }
    }

    /// <summary>Joins the shown cells to rectangles: each as wide as it can be, then as high.</summary>
    void Gather(int index, Cells cells)
    {
        for (var y = cells.Bottom; y <= cells.Top; y++)
            while (shown[y] != 0)
            {
                var left = BitOperations.TrailingZeroCount(shown[y]);
                var width = BitOperations.TrailingZeroCount(~(shown[y] >> left));
                var (run, top) = ((1ul << width) - 1 << left, y);
                while (top <= cells.Top && (shown[top] & run) == run) shown[top++] &= ~run;
                Parts.Add(new(index, new Rect(left, y, width, top - y).Transformed(toWorld)));
            }
    }

    /// <param name="Index">Of its quad.</param>
    /// <param name="Area">In the world; null for the whole quad.</param>
    public readonly record struct Part(int Index, Rect? Area);

    /// <summary>All four sides belong to it.</summary>
    readonly record struct Cells(int Left, int Bottom, int Right, int Top)
    {
        public ulong Columns => (2ul << Right) - (1ul << Left);
    }
}
