namespace Vorniks;

/// <summary>A column in a frame, with the usual padding and gap.</summary>
public class Panel : Column
{
    /// <param name="frame">One of the theme's: <see cref="Theme.Inset"/>, <see cref="Theme.Card"/> and so on.</param>
    public Panel(Sprite? frame = null)
    {
        Background = frame ?? Theme.Panel;
        Gap = Theme.Gap;
        Padding = frame == Theme.Inset ? Theme.Gap : Theme.Padding;
    }
}
