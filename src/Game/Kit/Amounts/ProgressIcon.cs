namespace Vorniks;

/// <summary>An icon in a ring that shows how much of a boost is left.</summary>
public class ProgressIcon : Picture
{
    public readonly Picture durationProgressBar;

    public ProgressIcon(Sprite? icon, float size = 116) : base("ui/round_ability_loading", size)
    {
        KeepsAspect = false;
        durationProgressBar = Add(new Picture("ui/round_ability_ring", size)
        {
            KeepsAspect = false, Fill = Fill.Clockwise, Tint = Theme.Neon,
        });
        Add(new Picture(icon, size * .64f));
    }

    public void SetFillRatio(float fillRatio) => durationProgressBar.FillAmount = fillRatio;
}
