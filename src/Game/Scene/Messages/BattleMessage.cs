namespace Vorniks;

/// <summary>A line of text that pops up over the battle.</summary>
public abstract class BattleMessage : Widget
{
    const float PassingSeconds = 2.2f;

    public readonly Label messageLabel = new(Theme.Heading) { Wraps = true, Colour = Theme.Highlight };

    protected BattleMessage()
    {
        (Anchor, Active) = (Anchor.Centre, false);
        Background = "ui/tooltip";
        Padding = (40, 18, 40, 22);
        MinWidth = 360;
        Add(messageLabel);
    }

    /// <summary>A clip in which the message appears, stays a moment and disappears.</summary>
    protected Clip Passing(string name) => new(name, PassingSeconds)
    {
        Curves = [Spring(), Animate.Opacity(this, (0, 0), (.08f, 1), (PassingSeconds - .25f, 1), (PassingSeconds, 0))],
        Events = [(PassingSeconds, Hide)],
    };

    protected Clip Coming(string name) => new(name, .3f) { Curves = [Spring(), Animate.Opacity(this, (0, 0), (.08f, 1))] };

    protected Clip Going(string name) => new(name, .25f) { Curves = [Animate.Opacity(this, (0, 1), (.25f, 0))], Events = [(.25f, Hide)] };

    ClipCurve Spring() => Animate.Scale(this, (0, .4f), (.3f, 1, Ease.OutBack));

    void Hide() => Active = false;
}
