using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>
/// Keeps from the device what would not change the picture: the empty parts of large quads, and all that lies behind something
/// solid. A software renderer pays for every pixel, and the layers of a place alone cover the screen three times.
/// It works on a grid over the viewport, a bit for each cell, and is given the quads from front to back.
/// </summary>
sealed class Sieve
{
    /// <summary>In cells. Below this, more corners cost more than fewer pixels save.</summary>
    const int SmallestToCut = 48;

    ulong[] hidden = [];

    public CellGrid Grid { get; private set; }

    /// <summary>The quads that are left to draw, from front to back.</summary>
    public List<Sight> Shown { get; } = new(2048);

    /// <summary>The cells in which they show, one quad after the other.</summary>
    public List<ulong> Rows { get; } = new(8192);

    /// <param name="viewport">In pixels.</param>
    public void Begin(Vector2 viewport)
    {
        Grid = new(viewport);
        if (hidden.Length < Grid.All.Rows) hidden = new ulong[Grid.All.Rows];
        Array.Clear(hidden);
        Shown.Clear();
        Rows.Clear();
    }

    /// <param name="coverage">Null while its picture has not been looked at.</param>
    public void Add(int index, in Quad quad, Coverage? coverage)
    {
        var bounds = quad.Bounds.Transformed(Grid.FromWorld);
        var cells = Grid.Under(bounds);
        if (IsHidden(cells)) return;
        Shown.Add(new(index, cells, Rows.Count));
        CollectionsMarshal.SetCount(Rows, Rows.Count + cells.Rows);
        var rows = Shown[^1].In(Rows);
        if (coverage != null && bounds.Width * bounds.Height >= SmallestToCut && quad.TryMapToPixels(out var toPixels))
            Sift(cells, rows, coverage, Grid.ToWorld * toPixels, quad.IsSolidRectangle ? WithinReach(bounds) : default);
        else rows.Fill(cells.Columns);
    }

    /// <summary>Adds all that is left to draw, from back to front.</summary>
    public void Gather(List<Part> parts)
    {
        for (var i = Shown.Count - 1; i >= 0; i--) Grid.Gather(Shown[i].Index, Shown[i].Cells, Shown[i].In(Rows), parts);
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
        var edge = Vector2.Transform(Camera.View.Max, Grid.FromWorld);
        var max = bounds.Max + new Vector2(Rounding);
        return Rect.Between(bounds.Min - new Vector2(Rounding), max + new Vector2(max.X >= edge.X ? 1 : 0, max.Y >= edge.Y ? 1 : 0));
    }

    /// <summary>Notes in which cells the quad shows, and which it hides.</summary>
    /// <param name="filled">Where it lets nothing through if its picture does not.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Sift(Cells cells, Span<ulong> rows, Coverage coverage, Matrix3x2 toPixels, Rect filled)
    {
        var reach = (Vector2.Abs(new(toPixels.M11, toPixels.M12)) + Vector2.Abs(new(toPixels.M21, toPixels.M22))) / 2;
        for (var y = cells.Bottom; y <= cells.Top; y++)
        {
            rows[y - cells.Bottom] = 0;
            var fillsRow = y >= filled.Y && y + 1 <= filled.Top;
            for (var open = cells.Columns & ~hidden[y]; open != 0; open &= open - 1)
            {
                var x = BitOperations.TrailingZeroCount(open);
                var middle = Vector2.Transform(new(x + .5f, y + .5f), toPixels);
                var cover = coverage.Between(middle - reach, middle + reach);
                if (cover != Cover.Empty) rows[y - cells.Bottom] |= 1ul << x;
                if (cover == Cover.Solid && fillsRow && x >= filled.X && x + 1 <= filled.Right) hidden[y] |= 1ul << x;
            }
        }
    }

    /// <param name="Index">Of its quad.</param>
    /// <param name="Start">Where its rows begin in <see cref="Rows"/>.</param>
    public readonly record struct Sight(int Index, Cells Cells, int Start)
    {
        public Span<ulong> In(List<ulong> rows) => CollectionsMarshal.AsSpan(rows).Slice(Start, Cells.Rows);
    }
}
