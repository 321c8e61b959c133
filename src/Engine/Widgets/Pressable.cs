namespace Vorniks.Engine;

/// <summary>The behaviour of a button, without its looks. Subclasses update their looks in <see cref="OnStateChanged"/>.</summary>
public class Pressable(string? name = null) : TapArea(name)
{
    int fingers;

    /// <summary>Called when the button is tapped: on release, and only if the finger or mouse is still on the button.</summary>
    public Action? Pressed { get; set; }

    /// <summary>When false, the button still catches taps, but does nothing.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnStateChanged();
        }
    } = true;

    public bool IsHeld => fingers > 0 && Interactable;
    public bool IsHovered { get; private set; }

    /// <summary>Does what a tap does.</summary>
    public void Press()
    {
        if (Interactable) OnPressed();
    }

    protected virtual void OnPressed() => Pressed?.Invoke();

    /// <summary>Called when the button starts or stops being held, hovered, interactable or chosen.</summary>
    protected virtual void OnStateChanged() { }

    protected internal override void OnPress(Touch touch)
    {
        fingers++;
        OnStateChanged();
        if (Interactable) base.OnPress(touch);
    }

    protected internal override void OnRelease(Touch touch)
    {
        fingers--;
        OnStateChanged();
    }

    protected internal override void OnClick(Touch touch)
    {
        if (Interactable) base.OnClick(touch);
        Press();
    }

    protected internal override void OnHover(bool isOver)
    {
        IsHovered = isOver;
        OnStateChanged();
    }
}
