namespace Vorniks;

/// <summary>The buttons at the foot of a window, all of one width. The one that goes on stands last.</summary>
public class ButtonRow : Row
{
    public ButtonRow(params Widget[] buttons)
    {
        Gap = Theme.Gap;
        foreach (var button in buttons) Add(button).Grow = 1;
    }
}
