namespace Vorniks;

/// <summary>A column in a frame, with the usual padding and gap.</summary>
public class Panel : Column
{
    /// <param name="frame">
    /// One of the theme's frames, such as <see cref="Theme.Inset"/> or <see cref="Theme.Card"/>. Null means <see cref="Theme.Panel"/>.
    /// </param>
    public Panel(Sprite? frame = null)
    {
        Background = frame ?? Theme.Panel;
        Gap = Theme.Gap;
        Padding = frame == Theme.Inset ? Theme.Gap : Theme.Padding;
    }
}
