namespace Vorniks;

/// <summary>Small movements that make the interface feel like a toy. Each one cancels the widget's earlier tweens.</summary>
public static class Juice
{
    /// <summary>Jumps to a size and springs back, for example when a number has grown.</summary>
    public static void Pop(this Widget widget, float from = 1.25f)
    {
        if (!widget.IsRunning) return;
        widget.CancelTweens();
        widget.Scale = new(from);
        widget.ScaleTo(1, .28f).Eased(Ease.OutBack with { Overshoot = 1.8f });
    }

    /// <summary>Grows out of nothing.</summary>
    public static void PopIn(this Widget widget) => widget.Pop(from: .2f);

    /// <summary>Shakes the widget and plays the error sound, to show that the player cannot do this.</summary>
    public static void Refuse(this Widget widget)
    {
        widget.CancelTweens();
        widget.Scale = Vector2.One;
        Sound.PlayInterfaceErrorSound();
        widget.Tween(1, 0, .35f, widget, static (shaken, left) =>
            shaken.Offset = shaken.Offset with { X = 16 * left * float.SinPi(6 * left) });
    }

    /// <summary>Makes the face shrink while the button is held, and brighten while the mouse is over it.</summary>
    /// <param name="face">A child of the pressable, so that the area that takes taps keeps its size.</param>
    public static void Follow(this Widget face, Pressable pressable)
    {
        face.Tint = pressable is { IsHovered: true, Interactable: true, IsHeld: false } ? Theme.Hover : Colour.White;
        if (!pressable.IsHeld && face.Scale == Vector2.One) return;
        face.CancelTweens();
        // Shrinks at once, so that the face visibly springs back even after a click within a single step.
        if (pressable.IsHeld) face.Scale = Vector2.One - new Vector2(8, 7) / Vector2.Max(face.Size, new(Theme.TouchHeight));
        else face.ScaleTo(1, .22f).Eased(Ease.OutBack with { Overshoot = 3 });
    }
}
