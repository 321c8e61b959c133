/*
 * Moves three dots in a row from a single looping phase, each a little behind the one before.
 */
namespace Vorniks;

/// <summary>Three hopping dots that are shown while the game waits for an answer.</summary>
public class BusyMarker : Row
{
    const float HopsPerSecond = 1.3f, Lag = .16f;

    readonly Picture[] dots = new Picture[3];
    /// <summary>
    /// The phase of the hop, from 0 up to 1, not seconds.
    /// </summary>
    float time;

    public BusyMarker(float dotSize = 56)
    {
        Anchor = Anchor.Centre;
        Gap = dotSize * .2f;
        Justify = Justify.Centre;
        IgnoresPointer = true;
        Padding = (0, dotSize * .5f);
        for (var i = 0; i < dots.Length; i++) dots[i] = Add(new Picture("ui/page_dot_on", dotSize));
    }

    protected override bool IsForShow => true;

    protected override void OnFrame(float seconds)
    {
        time = (time + seconds * HopsPerSecond) % 1;
        // Max cuts off the sine's negative half, so each dot rests for half the cycle. At phase
        // .25 the first dot is offset by half its height.
        for (var i = 0; i < dots.Length; i++)
            dots[i].Offset = new(0, Math.Max(0, float.SinPi(2 * (time - i * Lag))) * dots[i].Size.Y * .5f);
    }
}
