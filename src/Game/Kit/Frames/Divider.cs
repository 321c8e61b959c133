namespace Vorniks;

/// <summary>A line between two parts of a panel, with the heading of the lower one in its middle.</summary>
public class Divider : Row
{
    public Divider(string? key = null)
    {
        Gap = Theme.Gap;
        Add(Line());
        if (key == null) return;
        Add(new Label(Theme.Label, key) { Upper = true, Colour = Theme.Muted });
        Add(Line());
    }

    static Block Line() => new(Theme.Line) { Grow = 1, Height = 4, Opacity = .7f };
}
