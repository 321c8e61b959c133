namespace Vorniks.Engine;

/// <summary>
/// Lines its children up. While it is not <see cref="SceneElement.Enabled"/> they stay where they are and can be moved by hand;
/// enabling it again puts them back in line.
/// </summary>
public abstract class Arrangement : Widget
{
    bool wasLetGo;

    /// <summary>Between neighbours.</summary>
    public float Gap { get; set => Change(ref field, value); }

    /// <summary>Where the children gather when they need less room than there is.</summary>
    public Justify Justify { get; set => Change(ref field, value); }

    protected override void OnDisabled() => wasLetGo |= !Enabled;

    protected override void OnEnabled()
    {
        if (!wasLetGo) return;
        wasLetGo = false;
        foreach (var child in Children.OfType<Widget>().Where(child => !child.Floats)) child.Offset = default;
        InvalidateLayout();
    }

    protected sealed override void Arrange(Rect inner)
    {
        if (Enabled) LineUp(inner);
    }

    private protected abstract void LineUp(Rect inner);

    /// <summary>The room before the first child.</summary>
    private protected float Lead(float spare) => Math.Max(0, spare) * Justify switch { Justify.Centre => .5f, Justify.End => 1, _ => 0 };
}

public enum Justify { Start, Centre, End }
