namespace Vorniks;

/// <summary>One of the two blessings between which the player chooses.</summary>
sealed class BlessingCard : Toggle
{
    readonly Column face;
    readonly Widget tick;
    readonly BlessingDescription words = new() { MinHeight = 330 };

    public BlessingCard(string headingKey) : base(headingKey)
    {
        Grow = 1;
        tick = new Picture("ui/checkbox_on", Theme.Icon) { Floats = true, Anchor = Anchor.TopRight, Offset = new(10, 14) };
        var heading = new Label(Theme.Label, headingKey) { Upper = true, Colour = Theme.Muted, Margin = (Theme.Padding, 0) };
        face = Add(new Column { Gap = 24, Padding = (28, 28), Children = [heading, Thumb, words, tick] });
        OnStateChanged();
    }

    public BlessingThumb Thumb { get; } = new(220);

    public void Show(Blessing blessing)
    {
        Thumb.Show(blessing);
        words.Populate(blessing);
    }

    /// <summary>Hides the words while the picture is still changing.</summary>
    public void Veil(bool isVeiled)
    {
        words.Opacity = isVeiled ? 0 : 1;
        if (!isVeiled) words.Pop(from: .6f);
    }

    protected override void OnStateChanged()
    {
        (face.Background, tick.Active) = (IsOn ? Theme.SelectedRow : Theme.Row, IsOn);
        face.Follow(this);
    }
}
