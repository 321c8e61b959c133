namespace Vorniks.Engine;

/// <summary>
/// A scene object with a rectangle, in canvas pixels. A plain widget places its children on top of each other, each at its
/// <see cref="Anchor"/>; rows, columns and grids line them up.
/// </summary>
public partial class Widget(string? name = null) : SceneObject(name)
{
    Vector2 placed;

    /// <summary>Null means the width that the anchor stretches the widget to, or otherwise the width that its content needs.</summary>
    public float? Width { get; set => Change(ref field, value); }
    public float? Height { get; set => Change(ref field, value); }
    public float MinWidth { get; set => Change(ref field, value); }
    public float MinHeight { get; set => Change(ref field, value); }
    public Anchor Anchor { get; set => Change(ref field, value); } = Anchor.Fill;

    /// <summary>The widget's share of the space that is left in a row or column.</summary>
    public float Grow { get; set => Change(ref field, value); }

    /// <summary>Free space round the widget. With negative values, the widget extends beyond its area.</summary>
    public Edges Margin { get; set => Change(ref field, value); }

    /// <summary>Free space round the widget's content.</summary>
    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>
    /// True for a widget that takes up no space, such as a badge. It is placed over the whole parent, including the padding, according to
    /// its anchor.
    /// </summary>
    public bool Floats { get; set => Change(ref field, value); }

    /// <summary>The widget's origin, round which it rotates and scales: 0, 0 is the lower left corner and 1, 1 the upper right.</summary>
    public Vector2 Pivot { get; set => Change(ref field, value); } = new(.5f);

    /// <summary>
    /// How far the widget is moved from where the layout puts it, y up. Animations change this value, so a new layout does not undo them.
    /// </summary>
    public Vector2 Offset { get; set; }

    /// <summary>A picture that is stretched behind the content. A widget with a background keeps taps from everything behind it.</summary>
    public Sprite? Background { get; set; }

    /// <summary>Multiplies the colours of what the widget itself draws.</summary>
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>If true, children are visible, and can be tapped, only inside the widget's rectangle.</summary>
    public bool Masks { get; set; }

    /// <summary>The size after the last layout: see <see cref="LayOutNow"/>.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>The widget's rectangle in its own coordinates.</summary>
    public Rect Bounds => new(-Pivot * Size, Size);

    /// <summary>The widget's rectangle in world units.</summary>
    public Rect WorldBounds
    {
        get
        {
            var matrix = WorldMatrix;
            return Bounds.Transformed(matrix);
        }
    }

    public sealed override Vector2 LocalPosition
    {
        get => placed + Offset;
        set
        {
            Settle();
            Offset = value - placed;
        }
    }

    protected override bool CatchesPointer => Background != null || base.CatchesPointer;

    private protected override Rect? ChildMask => Masks ? Bounds : null;

    protected override bool Covers(Vector2 localPoint) => Bounds.Contains(localPoint);

    protected override void OnDraw(DrawList list)
    {
        if (Background != null) list.Sprite(Background, Bounds, Tint);
    }

    // Only children of rows, columns and grids can be skipped, because they stay inside their rectangles. The extra 200 pixels leave room
    // for badges and glows.
    private protected override bool IsFarOutside(in DrawState state) =>
        Parent is Arrangement && !Bounds.Outside(200).Transformed(state.Transform).Overlaps(state.Clip);

    /// <summary>Sets a field on which the layout depends.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        InvalidateLayout();
    }
}
