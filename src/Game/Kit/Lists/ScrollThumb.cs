namespace Vorniks;

/// <summary>The scroll bar of a list: it shows the list's position and can be dragged. If all the content fits, it is invisible.</summary>
sealed class ScrollThumb : Widget
{
    const float Lane = 30;
    const float Thickness = 16;

    /// <summary>How far outlines and badges may extend beyond their rows without being cut off by the list's mask.</summary>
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

    /// <summary>
    /// Places the scroll bar in the padding of the list's parent, so that the rows stay in line with what is above and below the list.
    /// </summary>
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
