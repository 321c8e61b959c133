namespace Vorniks;

/// <summary>Text for developers on a dark panel. Taps go through it.</summary>
sealed class DevOverlay : Widget
{
    public DevOverlay(out Label text)
    {
        Anchor = Anchor.AcrossTop;
        Margin = (0, 260, 0, 0);
        IgnoresPointer = true;
        Add(new Block(Theme.Shade));
        text = Add(new Label(Theme.Caption)
        {
            Wraps = true, Rich = false, Align = TextAlign.Left, Margin = Theme.Gap, Colour = Theme.Good,
        });
    }
}
