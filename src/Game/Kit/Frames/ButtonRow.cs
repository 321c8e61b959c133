namespace Vorniks;

/// <summary>The buttons at the bottom of a window, all of the same width. The last one should be the button that leads on.</summary>
public class ButtonRow : Row
{
    public ButtonRow(params Widget[] buttons)
    {
        Gap = Theme.Gap;
        foreach (var button in buttons) Add(button).Grow = 1;
    }
}
