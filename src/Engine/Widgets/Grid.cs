/*
 * Places children in reading order into cells of one size. Measure and LineUp both take the column
 * count and cell size from Plan, so they agree as long as they are given the same width.
 */
namespace Vorniks.Engine;

/// <summary>Lines up its children in rows of equal cells, from the upper left.</summary>
public class Grid : Arrangement
{
    /// <summary>0 means as many as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    /// <summary>A width of 0 divides the grid's width among its columns; a height of 0 makes the cells square.</summary>
    public Vector2 CellSize { get; set => Change(ref field, value); }

    protected override Vector2 Measure(float room)
    {
        var count = CountCells();
        var (columns, cell) = Plan(room, count);
        // Rounds the row count up: 7 cells in 3 columns need (7 + 2) / 3 = 3 rows.
        var cells = new Vector2(Math.Min(columns, count), (count + columns - 1) / columns);
        return Vector2.Max(cells * (cell + new Vector2(Gap)) - new Vector2(Gap), Vector2.Zero);
    }

    private protected override void LineUp(Rect inner)
    {
        var count = CountCells();
        var (columns, cell) = Plan(inner.Width, count);
        var next = 0;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsInFlow: true } child) continue;
            var (row, column) = Math.DivRem(next++, columns);
            // Each row is justified by its own number of cells. In a width of 320 with cells of
            // 100 and Gap 10, a last row of one cell has 220 to spare, so centring moves it by
            // 110.
            var lead = Lead(inner.Width + Gap - Math.Min(columns, count - row * columns) * (cell.X + Gap));
            child.PlaceIn(new(new(inner.X + lead + column * (cell.X + Gap), inner.Top - cell.Y - row * (cell.Y + Gap)), cell));
        }
    }

    private protected override Rect RoomOfHidden(Widget child, Rect inner) => new(inner.Min, Plan(inner.Width, 1).Cell);

    int CountCells()
    {
        var count = 0;
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { IsInFlow: true }) count++;
        return count;
    }

    (int Columns, Vector2 Cell) Plan(float room, int count)
    {
        room = Math.Min(room, Camera.Width);
        // The added Gap makes up for the last column having none: 320 fits (320 + 10) / (100 + 10)
        // = 3 columns. At least one column is needed, as the count is a divisor here and in the
        // callers.
        var columns = Math.Max(1, Columns > 0 ? Columns : CellSize.X > 0 ? (int)((room + Gap) / (CellSize.X + Gap)) : count);
        var width = CellSize.X > 0 ? CellSize.X : (room + Gap) / columns - Gap;
        return (columns, new(width, CellSize.Y > 0 ? CellSize.Y : width));
    }
}
