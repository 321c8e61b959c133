namespace Vorniks.Engine;

/// <summary>What a button does, without a look. A look overrides <see cref="OnStateChanged"/>.</summary>
public class Pressable(string? name = null) : TapArea(name)
{
    int fingers;

    /// <summary>Let go on the button.</summary>
    public Action? Pressed { get; set; }

    /// <summary>When false it swallows taps and reports none.</summary>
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

    /// <summary>It is held, hovered, interactable or chosen, or has ceased to be.</summary>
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
