namespace Vorniks;

/// <summary>A mark, such as a check box, with words beside it. Tapping either changes the state.</summary>
public abstract class Choice : Toggle
{
    readonly Picture mark;
    readonly (Sprite? Off, Sprite? On) marks;

    private protected Choice(string? key, Sprite? off, Sprite? on, Vector2 size)
    {
        marks = (off, on);
        MinHeight = Theme.TouchHeight;
        MinWidth = Theme.TouchHeight;
        Anchor = Anchor.Across;
        mark = new Picture { Width = size.X, Height = size.Y, Margin = (10, 0), KeepsAspect = false };
        Label = new Label(Theme.Label, key) { Align = TextAlign.Left, Active = key != null };
        Add(new Row { Gap = Theme.Gap, Children = [mark, Label] });
        OnStateChanged();
    }

    public Label Label { get; }

    protected override void OnPressed()
    {
        Sound.PlayInterfaceTapSound();
        base.OnPressed();
    }

    protected sealed override void OnStateChanged()
    {
        mark.Sprite = IsOn ? marks.On : marks.Off;
        mark.Follow(this);
        Label.Colour = IsOn ? Colour.White : Theme.Muted;
        (Opacity, mark.Grey) = (Interactable ? 1 : .5f, !Interactable);
    }
}

/// <summary>For a setting that takes effect at once.</summary>
public class Switch(string? key = null) : Choice(key, "ui/toggle_off", "ui/toggle_on", new(132, 62));

public class CheckBox(string? key = null) : Choice(key, "ui/checkbox", "ui/checkbox_on", new(72));

/// <summary>One of several options: give them all the same <see cref="Toggle.Group"/>.</summary>
public class Radio(string? key = null) : Choice(key, "ui/radio", "ui/radio_on", new(72));
