/*
 * Counts taps near the screen corners in a fixed order. OnFrame measures the time since the start
 * and passes taps to Check; finishing the order or running out of time disables the component.
 */
using System.Numerics;

namespace Kestrune;

/// <summary>Tapping the four corners clockwise from the upper left, soon after the start, copies the device id.</summary>
public sealed class KSCopyKsdid : Component
{
    const float MinDistance = 425, OpenSeconds = 15;

    static readonly Vector2[] ClockwiseCombination = [new(0, Camera.Height), Camera.Size, new(Camera.Width, 0), Vector2.Zero];

    int curCorner;
    float age;

    protected override bool IsForShow => true;

    protected override void OnFrame(float seconds)
    {
        age += seconds;
        if (age >= OpenSeconds) Enabled = false;
        else if (Input.Pressed) Check(Camera.WorldToScreen(Input.Position));
    }

    void Check(Vector2 point)
    {
        // A tap near no corner keeps the progress, a wrong corner clears it: at curCorner 2,
        // corner 0 gives 0, not 1.
        for (var corner = 0; corner < ClockwiseCombination.Length; corner++)
            if (Vector2.Distance(ClockwiseCombination[corner], point) < MinDistance) curCorner = corner == curCorner ? curCorner + 1 : 0;
        if (curCorner < ClockwiseCombination.Length) return;
        Device.Clipboard = KestruneSDK.Instance.Ksdid;
        Enabled = false;
    }
}
