namespace Vorniks.Engine;

/// <summary>
/// A scene object with a rectangle, in canvas pixels. A plain widget lays its children over each other, each at its
/// <see cref="Anchor"/>; rows, columns and grids line them up.
/// </summary>
public partial class Widget(string? name = null) : SceneObject(name)
{
    Vector2 placed;

    /// <summary>Null takes what the anchor stretches it to, or else what its content needs.</summary>
    public float? Width { get; set => Change(ref field, value); }
    public float? Height { get; set => Change(ref field, value); }
    public float MinWidth { get; set => Change(ref field, value); }
    public float MinHeight { get; set => Change(ref field, value); }
    public Anchor Anchor { get; set => Change(ref field, value); } = Anchor.Fill;

    /// <summary>Its share of the room that is left in a row or column.</summary>
    public float Grow { get; set => Change(ref field, value); }

    /// <summary>Free room round it; negative reaches out.</summary>
    public Edges Margin { get; set => Change(ref field, value); }

    /// <summary>Free room round its content.</summary>
    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>Takes no room: it lies at its anchor over the whole parent, padding included, as a badge does.</summary>
    public bool Floats { get; set => Change(ref field, value); }

    /// <summary>Its origin, round which it turns and scales: 0, 0 is the lower left corner and 1, 1 the upper right.</summary>
    public Vector2 Pivot { get; set => Change(ref field, value); } = new(.5f);

    /// <summary>How far it is moved from where the layout puts it, y up. Movement writes here, so a new layout does not undo it.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Stretched behind its content. A widget with a background keeps taps from what lies behind.</summary>
    public Sprite? Background { get; set; }

    /// <summary>Multiplies what the widget itself draws.</summary>
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>Its children show, and take taps, only inside its rectangle.</summary>
    public bool Masks { get; set; }

    /// <summary>As of the last layout: see <see cref="LayOutNow"/>.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Its rectangle in its own coordinates.</summary>
    public Rect Bounds => new(-Pivot * Size, Size);

    /// <summary>Its rectangle in world units.</summary>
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

    // Only the children of a line or grid: they keep to their rectangles, but for badges and glows.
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
