namespace Vorniks.Engine;

/// <summary>
/// Lines up its children. While the arrangement is not <see cref="SceneElement.Enabled"/>, the children stay where they are and can be
/// moved freely; enabling it again puts them back in line.
/// </summary>
public abstract class Arrangement : Widget
{
    bool wasLetGo;

    /// <summary>The space between neighbouring children.</summary>
    public float Gap { get; set => Change(ref field, value); }

    /// <summary>Where the children are placed if they need less space than there is.</summary>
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

    /// <summary>The space before the first child.</summary>
    private protected float Lead(float spare) => Math.Max(0, spare) * Justify switch { Justify.Centre => .5f, Justify.End => 1, _ => 0 };
}

public enum Justify { Start, Centre, End }
