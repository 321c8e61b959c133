namespace Vorniks;

/// <summary>Stands in the place of a button, and says how long it will be away.</summary>
public sealed class WaitNote : Column
{
    readonly Label digits;

    public WaitNote(string key)
    {
        (Background, Justify, Margin, Padding, Gap) = (Theme.Inset, Justify.Centre, 6, (14, 4), -4);
        Label = Add(new Label(Theme.Caption, key) { Height = 46 });
        digits = Add(new Label(Theme.Number) { Width = 240, Height = 58, Colour = Theme.Highlight });
    }

    public Label Label { get; }

    public TimeSpan Left
    {
        set => digits.SetCountdown(value);
    }
}
