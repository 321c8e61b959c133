namespace Vorniks.Engine;

/// <summary>Shows a character as large as the widget allows. It is measured once, so that it does not resize with every breath.</summary>
public class SkeletonWidget : Widget
{
    Rect? fitted;

    public SkeletonWidget() { }

    public SkeletonWidget(string character, string? animation = null, string skin = "") => Show(character, animation, skin);

    /// <summary>
    /// The <see cref="Framing"/> for portrait animations. Set <see cref="Widget.Masks"/> too, because the body continues below the
    /// portrait.
    /// </summary>
    public static Rect Portrait => Rect.Around(Vector2.Zero, new(4.4f));

    /// <summary>Null until a character is shown.</summary>
    public SkeletonView? View { get; private set; }

    public Skeleton Skeleton => View?.Skeleton ?? throw new InvalidOperationException($"{this} has no character yet. Call Show first.");

    /// <summary>
    /// The part of the skeleton's own space that is fitted into the widget; null is everything visible. With the same framing for several
    /// characters, their sizes remain comparable.
    /// </summary>
    public Rect? Framing { get; set => Change(ref field, value); }

    /// <summary>Where the character is placed if there is room to spare: 0, 0 is the lower left corner.</summary>
    public Vector2 Alignment { get; set => Change(ref field, value); } = new(.5f);

    public bool Mirrored { get; set => Change(ref field, value); }

    /// <summary>Freezes the character, which then costs nothing in a step.</summary>
    public bool Paused
    {
        get;
        set
        {
            field = value;
            View?.Paused = value;
        }
    }

    Rect Shown => Framing ?? (fitted ??= Measured());

    /// <summary>Replaces the character that is shown. The animation plays on track 0, and repeats if it is meant to.</summary>
    public Skeleton Show(string character, string? animation = null, string skin = "") => Show(Rigs.Get(character), animation, skin);

    /// <inheritdoc cref="Show(string, string?, string)"/>
    public Skeleton Show(Rig rig, string? animation = null, string skin = "")
    {
        Clear();
        var view = new SkeletonView(rig) { Paused = Paused, Skeleton = { Skin = skin } };
        if (animation != null) view.Skeleton.Play(0, animation, view.Skeleton.Rig.Animation(animation).Loops, fade: 0);
        View = Add(view);
        view.SetAsFirstSibling();
        return view.Skeleton;
    }

    public void Clear()
    {
        View?.Destroy();
        View = null;
        Refit();
    }

    /// <summary>Fits the character again at the next layout, for example after it was given another weapon.</summary>
    public void Refit()
    {
        fitted = null;
        InvalidateLayout();
    }

    protected override Vector2 Measure(float room) => Vector2.Max(base.Measure(room), Shown.Size * Camera.PixelsPerUnit);

    protected override void Arrange(Rect inner)
    {
        base.Arrange(inner);
        if (View == null || Shown is not { IsEmpty: false } shown) return;
        var scale = Math.Min(inner.Width / shown.Width, inner.Height / shown.Height);
        var middle = inner.Min + (inner.Size - shown.Size * scale) * Alignment + shown.Size * scale / 2;
        View.Scale = new(Mirrored ? -scale : scale, scale);
        View.LocalPosition = middle - shown.Centre * View.Scale;
    }

    protected override void OnDraw(DrawList list)
    {
        base.OnDraw(list);
        View?.Tint = Tint;
    }

    Rect Measured()
    {
        View?.Skeleton.Refresh();
        return View?.Skeleton.Bounds() ?? default;
    }
}
