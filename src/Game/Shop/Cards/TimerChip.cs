namespace Vorniks;

/// <summary>A short caption and a countdown.</summary>
public sealed class TimerChip : Chip
{
    readonly Label digits;

    public TimerChip(string? key = null) : base(key, "hud/timer")
    {
        Label.Active = key != null;

        // Wide enough for any digits, so that the countdown does not cause a new layout every second.
        digits = Add(new Label(Theme.SmallLabel) { Width = 164, Height = 50, Colour = Theme.Highlight });
    }

    public TimeSpan Left
    {
        set => digits.SetCountdown(value);
    }
}
