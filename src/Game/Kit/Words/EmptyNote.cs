namespace Vorniks;

/// <summary>Stands where a list has nothing to show, and says why.</summary>
public class EmptyNote : Column
{
    public EmptyNote(string? key, string icon = "hud/search")
    {
        (Gap, Justify, Padding) = (Theme.Gap, Justify.Centre, 2 * Theme.Padding);
        Add(new Picture(icon, Theme.LargeIcon) { Opacity = .8f, Rotation = -6 });
        Label = Add(new Paragraph(key) { Colour = Theme.Muted });
    }

    public Label Label { get; }
}
