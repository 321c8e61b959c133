/*
 * Shows a tappable icon with a chip of text along its lower edge. The methods for locked, waiting,
 * active and free text all write to the one label in that chip, while the badge is set separately.
 */
namespace Vorniks;

/// <summary>A button at the edge of the battle: an icon, a word or a countdown below it, and a badge.</summary>
public class SceneButton : Pressable
{
    public readonly Label label;
    public readonly Badge notificationBadge;

    protected readonly Picture picture;
    protected readonly Widget state;

    public SceneButton(Sprite? icon, string? key = null)
    {
        Width = 176;
        Height = 164;
        Anchor = Anchor.Centre;
        notificationBadge = new Badge { Active = false, Offset = new(16, 4) };
        picture = Add(new Picture(icon, 128) { Anchor = Anchor.Top, Children = [notificationBadge] });
        label = new Label(Theme.SmallLabel, key) { Width = 150, Height = 46 };
        state = Add(new Widget { Background = "ui/chip", Anchor = Anchor.AcrossBottom, Height = 46, Margin = 5, Children = [label] });
    }

    /// <summary>
    /// Sets the colour together with the words, as the label may still have the green or yellow of
    /// an earlier state.
    /// </summary>
    public void SetLocked() => (label.Colour, label.Key) = (Theme.Unlit, "LOCKED");

    public void SetWaiting(DateTime target) => ShowTimeUntil(target, CommonUtils.ColorYellow);

    public void SetActive(DateTime target) => ShowTimeUntil(target, CommonUtils.ColorGreen);

    public void SetText(string text) => (label.Colour, label.Text) = (CommonUtils.ColorGreen, text);

    public void SetNotifications(int count) => notificationBadge.Count = count;

    /// <summary>
    /// Only the picture reacts to hovering and holding; the chip is its sibling, so its words stay
    /// still.
    /// </summary>
    protected override void OnStateChanged() => picture.Follow(this);

    /// <summary>
    /// Waiting and active differ only in the colour passed here.
    /// </summary>
    void ShowTimeUntil(DateTime target, Colour colour)
    {
        label.Colour = colour;
        label.SetCountdown(Clock.Until(target));
    }
}
