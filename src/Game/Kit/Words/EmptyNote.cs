namespace Vorniks;

/// <summary>Takes the place of an empty list, and says why there is nothing to show.</summary>
public class EmptyNote : Column
{
    public EmptyNote(string? key, string icon = "hud/search")
    {
        Gap = Theme.Gap;
        Justify = Justify.Centre;
        Padding = 2 * Theme.Padding;
        Add(new Picture(icon, Theme.HugeIcon) { Rotation = -6 });
        Label = Add(new Paragraph(key) { Style = Theme.Message });
    }

    public Label Label { get; }
}
