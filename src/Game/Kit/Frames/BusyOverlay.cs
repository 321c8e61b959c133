namespace Vorniks;

/// <summary>
/// Lies over its parent and keeps taps from it while a request is under way. It starts hidden: set <c>Active</c>. It shows only
/// after a moment, so that a quick answer makes nothing flicker.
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
