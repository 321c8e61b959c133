namespace Vorniks;

/// <summary>Shown in place of a button, with the time until the button is back.</summary>
public sealed class WaitNote : Column
{
    readonly Label digits;

    public WaitNote(string key)
    {
        Background = Theme.Inset;
        Justify = Justify.Centre;
        Margin = 6;
        Padding = (14, 4);
        Gap = -4;
        Label = Add(new Label(Theme.Caption, key) { Height = 46 });
        digits = Add(new Label(Theme.Number) { Width = 240, Height = 58, Colour = Theme.Highlight });
    }

    public Label Label { get; }

    public TimeSpan Left
    {
        set => digits.SetCountdown(value);
    }
}
