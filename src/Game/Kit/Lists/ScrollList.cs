namespace Vorniks;

/// <summary>A scrolling column that takes up the space that is left. For many equal rows, see <see cref="LongList{TRow}"/>.</summary>
public class ScrollList : ScrollView
{
    public ScrollList()
    {
        Grow = 1;
        Rows = Add(new Column { Gap = 16 });
        ScrollThumb.AddTo(this);
    }

    public Column Rows { get; }

    /// <summary>The rows, from top to bottom.</summary>
    public IReadOnlyList<SceneObject> Content
    {
        init
        {
            foreach (var row in value) Rows.Add(row);
        }
    }
}

/// <summary>A <see cref="RowList{TRow}"/> in the theme's sizes, with a scroll bar. It takes up the space that is left.</summary>
public class LongList<TRow> : RowList<TRow> where TRow : Widget, new()
{
    public LongList()
    {
        Grow = 1;
        RowHeight = Theme.RowHeight;
        Gap = 16;
        ScrollThumb.AddTo(this);
    }
}
