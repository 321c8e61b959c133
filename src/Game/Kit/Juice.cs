namespace Vorniks;

/// <summary>Small movements that make the interface feel like a toy. Each ends the tweens that the widget had.</summary>
public static class Juice
{
    /// <summary>Jumps to a size and springs back: a number has grown.</summary>
    public static void Pop(this Widget widget, float from = 1.25f)
    {
        if (!widget.IsRunning) return;
        widget.CancelTweens();
        widget.Scale = new(from);
        widget.ScaleTo(1, .28f).Eased(Ease.OutBack with { Overshoot = 1.8f });
    }

    /// <summary>Grows out of nothing.</summary>
    public static void PopIn(this Widget widget) => widget.Pop(from: .2f);

    /// <summary>Shakes its head: that cannot be done.</summary>
    public static void Refuse(this Widget widget)
    {
        widget.CancelTweens();
        widget.Scale = Vector2.One;
        Sound.PlayInterfaceErrorSound();
        widget.Tween(1, 0, .35f, widget, static (shaken, left) =>
            shaken.Offset = shaken.Offset with { X = 16 * left * float.SinPi(6 * left) });
    }

    /// <summary>Gives way under the finger and brightens under the mouse.</summary>
    /// <param name="face">A child of the pressable, so that the area that takes taps keeps its size.</param>
    public static void Follow(this Widget face, Pressable pressable)
    {
        face.Tint = pressable is { IsHovered: true, Interactable: true, IsHeld: false } ? Theme.Hover : Colour.White;
        if (!pressable.IsHeld && face.Scale == Vector2.One) return;
        face.CancelTweens();
        // At once, so that even a click within one step is seen to spring back.
        if (pressable.IsHeld) face.Scale = Vector2.One - new Vector2(8, 7) / Vector2.Max(face.Size, new(Theme.TouchHeight));
        else face.ScaleTo(1, .22f).Eased(Ease.OutBack with { Overshoot = 3 });
    }
}
