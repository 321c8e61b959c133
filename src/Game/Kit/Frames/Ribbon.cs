namespace Vorniks;

/// <summary>A festive heading on a ribbon. The ribbon's tails are part of the widget's size.</summary>
public class Ribbon : Widget
{
    public Ribbon(string? key = null, bool gold = false)
    {
        Anchor = Anchor.Centre;
        Label = new Label(Theme.Heading, key) { Upper = true };
        Add(new Widget
        {
            Background = Theme.Frame(gold ? "ui/ribbon_gold" : "ui/ribbon"),
            Height = 96, MinWidth = 380, Margin = (78, 8, 78, 32), Padding = (40, 0, 40, 8),
            Children = [Label],
        });
    }

    public Label Label { get; }
}
