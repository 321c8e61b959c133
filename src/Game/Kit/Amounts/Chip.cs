namespace Vorniks;

/// <summary>A small dark pill for a fact: a timer, a level, an element.</summary>
public class Chip : Row
{
    public Chip(string? key = null, Sprite? icon = null)
    {
        Background = "ui/chip";
        Anchor = Anchor.Centre;
        Height = 60;
        Margin = 5;
        Gap = 8;
        Justify = Justify.Centre;
        Padding = (icon == null ? 24 : 10, 0, 24, 2);
        Icon = Add(new Picture(icon, Theme.SmallIcon) { Active = icon != null });
        Label = Add(new NumberLabel(Theme.SmallLabel) { Text = "", Key = key });
    }

    public Picture Icon { get; }

    /// <summary>Set its <c>Key</c>, <c>Text</c> or <c>Value</c>.</summary>
    public NumberLabel Label { get; }
}
