namespace Vorniks;

/// <summary>Shows where a list stands, and can be dragged. A list that fits shows none.</summary>
sealed class ScrollThumb : Widget
{
    const float Lane = 30;
    const float Thickness = 16;

    /// <summary>Outlines and badges reach beyond their rows, and the list's mask must not cut them.</summary>
    const float Overhang = 12;

    readonly ScrollView list;
    readonly Sprite? knob = "ui/scroll_knob";

    ScrollThumb(ScrollView list)
    {
        this.list = list;
        Floats = true;
        Anchor = Anchor.DownRight;
        Width = Lane;
        Margin = (0, Overhang);
    }

    protected override bool CatchesPointer => list.Range > 0;

    float Length => Math.Min(Size.Y, Math.Max(Theme.TouchHeight, Size.Y * list.Size.Y / (list.Size.Y + list.Range)));

    /// <summary>The knob runs in the padding of what holds the list, so the rows stay in line with their neighbours.</summary>
    public static void AddTo(ScrollView list)
    {
        list.Padding = (Overhang, Overhang, Lane, Overhang);
        list.Margin = (-Overhang, -Overhang, -Lane, -Overhang);
        list.Add(new ScrollThumb(list) { Dragged = touch => Drag(list, touch) });
    }

    protected override void OnDraw(DrawList drawing)
    {
        if (knob == null || list.Range < 1) return;
        var bottom = Bounds.Y + (Size.Y - Length) * list.ScrollPosition;
        drawing.Sprite(knob, Bounds.Inside(((Lane - Thickness) / 2 + 3, 0)), Theme.Ink with { A = .45f });
        drawing.Sprite(knob, new Rect(-Thickness / 2, bottom, Thickness, Length), Tint);
    }

    static void Drag(ScrollView list, Touch touch)
    {
        if (list.Scrolls) list.Distance -= list.DirectionToLocal(touch.Delta).Y * (list.Size.Y + list.Range) / list.Size.Y;
    }
}
