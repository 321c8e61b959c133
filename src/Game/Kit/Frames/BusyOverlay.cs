namespace Vorniks;

/// <summary>
/// Covers its parent and catches taps on it while a request is under way. The overlay starts hidden: set <c>Active</c>. It appears only
/// after a moment, so that nothing flickers if the answer comes quickly.
/// </summary>
public class BusyOverlay : Widget
{
    const float UnseenSeconds = .2f, FadeSeconds = .15f;

    float waited;

    public BusyOverlay()
    {
        (Floats, Active) = (true, false);
        Add(new TapArea { Children = [new Block(Theme.Shade with { A = .55f })] });
        Add(new BusyMarker());
    }

    protected override void OnEnabled() => (waited, Opacity) = (0, 0);

    protected override void OnFrame(float seconds)
    {
        waited += seconds;
        Opacity = Math.Clamp((waited - UnseenSeconds) / FadeSeconds, 0, 1);
    }
}
