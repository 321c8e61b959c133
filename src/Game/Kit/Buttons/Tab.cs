namespace Vorniks;

/// <summary>One tab of a <see cref="TabBar"/>: gold and a little taller while it is chosen.</summary>
public class Tab : Toggle
{
    readonly Widget face;
    readonly (Sprite? Off, Sprite? On) frames;

    public Tab(string? key, Sprite? icon = null) : this(key, new Row { Gap = Theme.SmallGap }, icon, 64, "ui/tab") => Height = 120;

    private protected Tab(string? key, Arrangement content, Sprite? icon, float iconSize, string frame)
    {
        frames = (Theme.Frame(frame), Theme.Frame(frame + "_selected"));
        (Grow, content.Justify) = (1, Justify.Centre);
        Icon = content.Add(new Picture(icon, iconSize) { Active = icon != null });
        Label = content.Add(new Label(Theme.Label, key) { Upper = true, Active = key != null });
        face = Add(new Widget("Face") { Padding = (8, 0, 8, 6), Children = [content] });
        OnStateChanged();
    }

    public Label Label { get; }
    public Picture Icon { get; }

    /// <summary>The content that is shown while the tab is chosen, and hidden otherwise.</summary>
    public SceneObject? Page
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    protected override void OnPressed()
    {
        Sound.PlayInterfaceTapSound();
        base.OnPressed();
    }

    protected sealed override void OnStateChanged()
    {
        face.Background = IsOn ? frames.On : frames.Off;
        face.Margin = (6, IsOn ? 6 : 20, 6, 0);
        face.Follow(this);
        (face.Opacity, Icon.Grey) = (Interactable ? 1 : .5f, !Interactable);
        Label.Colour = IsOn ? Colour.White : Theme.Muted;
        Page?.Active = IsOn;
    }
}

/// <summary>A tab with an icon above a word. Its frame is open at the bottom, to join the lower edge of the screen or a panel.</summary>
public class LargeTab : Tab
{
    public LargeTab(string? key, Sprite? icon)
        : base(key, new Column { Gap = 6, Padding = (0, 14, 0, 4) }, icon, 112, "ui/tab_large")
    {
        Height = 212;
        Label.Style = Theme.Label;
        Label.Upper = false;
        Label.Margin = (-8, 0);
    }
}
