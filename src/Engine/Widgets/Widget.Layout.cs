namespace Vorniks.Engine;

partial class Widget
{
    (float Room, Vector2 Size) measured = (float.NaN, default);
    bool needsArranging = true;
    bool isWaiting;
    bool isLayingOut;

    /// <summary>Whether the widget takes up space in its parent.</summary>
    internal bool IsInFlow => Active && !Floats;

    /// <summary>The size that the widget asks for, without its margin.</summary>
    /// <param name="room">The greatest width that the widget may have: text wraps there.</param>
    public Vector2 PreferredSize(float room = float.PositiveInfinity)
    {
        if (Width is { } width && Height is { } height) return new(width, height);
        room = Width ?? room;
        if (measured.Room == room) return measured.Size;
        var content = Measure(Math.Max(0, room - Padding.Size.X)) + Padding.Size;
        measured = (room, new(Width ?? Math.Max(MinWidth, content.X), Height ?? Math.Max(MinHeight, content.Y)));
        return measured.Size;
    }

    /// <summary>Updates the sizes and positions of the whole widget tree now, instead of at the end of the step.</summary>
    public void LayOutNow()
    {
        if (Parent is Widget parent)
        {
            parent.LayOutNow();
            return;
        }
        if (!needsArranging || isLayingOut) return;
        try
        {
            (isLayingOut, isWaiting) = (true, false);
            Resize(PreferredSize());
        }
        finally
        {
            isLayingOut = false;
        }
    }

    /// <summary>Call when the size of the widget's content may have changed.</summary>
    protected internal void InvalidateLayout()
    {
        (measured.Room, needsArranging) = (float.NaN, true);
        if (Parent is Widget parent) parent.InvalidateLayout();
        else if (Parent != null && !isWaiting)
        {
            isWaiting = true;
            World.Current.AwaitLayout(this);
        }
    }

    /// <summary>The size that the content needs, without the padding.</summary>
    protected virtual Vector2 Measure(float room)
    {
        var size = Vector2.Zero;
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { IsInFlow: true } child) size = Vector2.Max(size, child.OuterSize(room));
        return size;
    }

    /// <summary>Positions each child that takes up space, by calling its <see cref="PlaceIn"/>.</summary>
    /// <param name="inner">The widget's bounds without its padding.</param>
    protected virtual void Arrange(Rect inner)
    {
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { IsInFlow: true } child) child.PlaceIn(inner);
    }

    /// <summary>The size that the widget asks for, including its margin.</summary>
    public Vector2 OuterSize(float room) => PreferredSize(Math.Max(0, room - Margin.Size.X)) + Margin.Size;

    /// <summary>
    /// Positions the widget in this area, according to its margin and anchor. Called by the parent's <see cref="Arrange"/>.
    /// </summary>
    public void PlaceIn(Rect room)
    {
        room = room.Inside(Margin);
        var width = Width
            ?? (Holds(Anchor.Across) ? room.Width : Floats ? PreferredSize().X : Math.Min(room.Width, PreferredSize(room.Width).X));
        var height = Height ?? (Holds(Anchor.Down) ? room.Height : PreferredSize(Holds(Anchor.Across) || Floats ? width : room.Width).Y);
        var size = new Vector2(width, height);
        var share = new Vector2(Share(Anchor.Left, Anchor.Right), Share(Anchor.Bottom, Anchor.Top));
        placed = room.Min + (room.Size - size) * share + size * Pivot;
        Resize(size);
    }

    private protected override void OnChildrenChanged() => InvalidateLayout();

    private protected override void OnParentChanged()
    {
        if (Parent is not Widget) placed = default;
        isWaiting = false;
        InvalidateLayout();
    }

    private protected override void Settle() => LayOutNow();

    bool Holds(Anchor edges) => (Anchor & edges) == edges;

    float Share(Anchor low, Anchor high) => Holds(low) == Holds(high) ? .5f : Holds(low) ? 0 : 1;

    void Resize(Vector2 size)
    {
        if (size == Size && !needsArranging) return;
        (Size, needsArranging) = (size, false);
        var inner = Bounds.Inside(Padding);
        Arrange(inner);
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsInFlow: false } child) continue;
            // Hidden children get a size, too, so that a window that starts hidden knows its own when it is created.
            child.PlaceIn(child.Floats ? Bounds : RoomOfHidden(child, inner));
        }
    }

    /// <summary>Roughly where a hidden child would be if it were shown.</summary>
    private protected virtual Rect RoomOfHidden(Widget child, Rect inner) => inner;
}
