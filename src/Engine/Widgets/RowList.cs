namespace Vorniks.Engine;

/// <summary>A scrolling list of any length. It creates only as many rows as are visible, and reuses them as they scroll away.</summary>
public class RowList<TRow> : ScrollView where TRow : Widget, new()
{
    readonly Widget content = new("Rows");
    readonly List<(TRow Row, int Index)> rows = [];

    public RowList() => Add(content);

    public float RowHeight { get; init; } = 160;
    public float Gap { get; init; }

    /// <summary>Shows the entry with this index in a row. Rows are reused, so set everything.</summary>
    public Action<TRow, int>? Fill { get; set; }

    /// <summary>The number of entries. Setting it fills the visible rows again.</summary>
    public int Count
    {
        get;
        set
        {
            field = value;
            content.Height = Math.Max(0, value * Pitch - Gap);
            content.Anchor = Anchor.AcrossTop;
            Refresh();
        }
    }

    float Pitch => RowHeight + Gap;

    /// <summary>Fills the visible rows again.</summary>
    public void Refresh()
    {
        for (var i = 0; i < rows.Count; i++) rows[i] = (rows[i].Row, -1);
        LayOutNow();
        ShowRows();
    }

    /// <summary>The row that shows this entry; null while the entry is scrolled out of view.</summary>
    public TRow? RowAt(int index) =>
        index >= 0 && rows.Count > 0 && rows[index % rows.Count] is var (row, shown) && shown == index ? row : null;

    public void JumpTo(int index)
    {
        LayOutNow();
        Distance = Padding.Top + index * Pitch + (RowHeight - Size.Y) / 2;
        ShowRows();
    }

    // Not in OnMoved, which is called during the layout: filling a row changes the layout.
    protected override void OnLateFrame(float seconds) => ShowRows();

    void ShowRows()
    {
        var needed = Math.Min(Count, (int)MathF.Ceiling(Math.Min(Size.Y, Camera.Height) / Pitch) + 1);
        while (rows.Count < needed) rows.Add((content.Add(new TRow { Height = RowHeight, Anchor = Anchor.AcrossTop }), -1));

        var first = Math.Clamp((int)((Distance - Padding.Top) / Pitch), 0, Math.Max(0, Count - rows.Count));
        for (var index = first; index < first + rows.Count; index++)
        {
            var (row, shown) = rows[index % rows.Count];
            row.Active = index < Count;
            if (shown == index || index >= Count || Fill == null) continue;
            rows[index % rows.Count] = (row, index);
            row.Offset = new(0, -index * Pitch);
            Fill(row, index);
        }
    }
}
