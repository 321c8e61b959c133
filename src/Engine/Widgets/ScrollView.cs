namespace Vorniks.Engine;

/// <summary>Scrolls children that are taller than itself, usually one column, by dragging or the wheel.</summary>
public class ScrollView : Widget
{
    const float WheelStep = 220;
    /// <summary>How fast a flicked list slows down, and how fast it settles at its target: fractions per second.</summary>
    const float Friction = 2.6f, Pull = 16;

    float contentHeight;
    float distance;
    float speed;
    float? goal;
    bool isDragged;
    float lastDistance;

    public ScrollView() => Masks = true;

    /// <summary>Called with the new <see cref="ScrollPosition"/> whenever the content moves.</summary>
    public Action<float>? Scrolled { get; set; }

    /// <summary>When false, the player cannot scroll the content; code still can.</summary>
    public bool Scrolls { get; set; } = true;

    /// <summary>How many pixels of the content are scrolled out of view at the top.</summary>
    public float Distance
    {
        get => distance;
        set
        {
            LayOutNow();
            (speed, goal) = (0, null);
            MoveTo(Math.Clamp(value, 0, Range));
        }
    }

    /// <summary>1 is the top and 0 the bottom.</summary>
    public float ScrollPosition
    {
        get => Range > 0 ? Math.Clamp(1 - distance / Range, 0, 1) : 1;
        set
        {
            LayOutNow();
            Distance = (1 - value) * Range;
        }
    }

    /// <summary>How far the content can be scrolled, in pixels.</summary>
    public float Range => Math.Max(0, contentHeight + Padding.Size.Y - Size.Y);

    public bool IsMoving => isDragged || speed != 0 || goal != null;

    /// <summary>Whether any list has moved in this step or the previous one.</summary>
    public static bool AnyMoves => World.Current is var world && world.Frame - world.ScrollFrame <= 1;

    protected override bool CatchesPointer => true;

    /// <summary>Scrolls a row as close to the middle as the content allows.</summary>
    public void JumpTo(Widget row) => Distance = DistanceOf(row);

    public void GlideTo(Widget row) => GlideTo(DistanceOf(row));

    public void GlideTo(float distance)
    {
        LayOutNow();
        (speed, goal) = (0, Math.Clamp(distance, 0, Range));
    }

    /// <summary>Called when the content has moved or has been laid out.</summary>
    protected virtual void OnMoved() { }

    protected override void Arrange(Rect inner)
    {
        contentHeight = Measure(inner.Width).Y;
        var height = Math.Max(contentHeight, inner.Height);
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { IsInFlow: true } child) child.PlaceIn(inner with { Y = inner.Top - height, Height = height });
        if (goal is { } far) goal = Math.Min(far, Range);
        if (!isDragged && speed == 0) distance = Math.Clamp(distance, 0, Range);
        Shift();
    }

    protected override void OnFrame(float seconds)
    {
        if (isDragged)
        {
            speed = float.Lerp(speed, (distance - lastDistance) / Time.Step, .5f);
            lastDistance = distance;
        }
        else if (goal is { } end) Approach(end, seconds);
        else if (speed != 0) Coast(seconds);
    }

    protected override void OnDisabled() => Distance = goal ?? distance;

    // If all the content is visible, there is nothing to scroll, so the drag is left to the list that contains this one, if there is one.
    protected internal override bool WantsDrag(Touch touch) =>
        Scrolls && touch.IsSteep && (Range > 0 || Parent?.FindAbove<ScrollView>() == null);

    protected internal override void OnDragBegin(Touch touch)
    {
        isDragged = true;
        speed = 0;
        goal = null;
        lastDistance = distance;
    }

    protected internal override void OnDrag(Touch touch)
    {
        var beyond = Math.Abs(distance - Math.Clamp(distance, 0, Range));
        var wanted = distance + DirectionToLocal(touch.Delta).Y / (1 + beyond / 40);
        MoveTo(Math.Clamp(wanted, -Size.Y / 3, Range + Size.Y / 3));
    }

    protected internal override void OnDragEnd(Touch touch)
    {
        isDragged = false;
        if (!IsRunning) Distance = distance;
        else if (distance < 0 || distance > Range) GlideTo(distance);
    }

    protected internal override bool OnWheel(float notches)
    {
        if (!Scrolls || Range <= 0) return false;
        GlideTo((goal ?? distance) - notches * WheelStep);
        return true;
    }

    float DistanceOf(Widget row)
    {
        var centre = ToLocal(row.WorldBounds.Centre);
        return distance + Bounds.Centre.Y - centre.Y;
    }

    void Approach(float end, float seconds)
    {
        var arrived = Math.Abs(end - distance) < .5f;
        if (arrived) goal = null;
        MoveTo(arrived ? end : float.Lerp(distance, end, Math.Min(1, Pull * seconds)));
    }

    void Coast(float seconds)
    {
        speed *= MathF.Exp(-Friction * seconds);
        MoveTo(Math.Clamp(distance + speed * seconds, -60, Range + 60));
        if (distance < 0 || distance > Range) GlideTo(distance);
        else if (Math.Abs(speed) < 30) speed = 0;
    }

    void MoveTo(float to)
    {
        if (to == distance) return;
        (distance, World.Current.ScrollFrame) = (to, Time.Frame);
        Shift();
        Scrolled?.Invoke(ScrollPosition);
    }

    void Shift()
    {
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { IsInFlow: true } child) child.Offset = child.Offset with { Y = distance };
        OnMoved();
    }
}
