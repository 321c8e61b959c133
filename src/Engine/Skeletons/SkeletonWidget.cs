namespace Vorniks.Engine;

/// <summary>A character on a screen, as large as fits into the widget's rectangle. It is fitted once, not with every breath.</summary>
public class SkeletonWidget : Widget
{
    Rect? fitted;

    public SkeletonWidget() { }

    public SkeletonWidget(string character, string? animation = null, string skin = "") => Show(character, animation, skin);

    /// <summary>What portrait animations fill. Set <see cref="Widget.Masks"/> with it: the body goes on below.</summary>
    public static Rect Portrait => Rect.Around(Vector2.Zero, new(4.4f));

    /// <summary>Null until somebody is shown.</summary>
    public SkeletonView? View { get; private set; }

    public Skeleton Skeleton => View?.Skeleton ?? throw new InvalidOperationException($"{this} has no character yet. Call Show first.");

    /// <summary>
    /// The part of the skeleton's own space that is fitted in; null is all that shows of it. With one framing for all, characters
    /// keep their sizes against each other.
    /// </summary>
    public Rect? Framing { get; set => Change(ref field, value); }

    /// <summary>Where it stands in the room that is left: 0, 0 is the lower left corner.</summary>
    public Vector2 Alignment { get; set => Change(ref field, value); } = new(.5f);

    public bool Mirrored { get; set => Change(ref field, value); }

    /// <summary>A still picture, which costs nothing in a step.</summary>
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

    /// <summary>Replaces who is shown. The animation plays on track 0, over and over if it is meant to.</summary>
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

    /// <summary>Fits it anew, as it stands at the next layout: after it was given another weapon, say.</summary>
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
