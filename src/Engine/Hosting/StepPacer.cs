namespace Vorniks.Engine;

/// <summary>Decides when the sixty steps of a second are due, whatever the display does. Times are in seconds, on a steady clock.</summary>
sealed class StepPacer
{
    public const int MostAtOnce = 6;

    const double StepLength = 1.0 / Time.StepsPerSecond;

    // On a 60 Hz display, frames start a little early or late. Without this slack, some would get no step and others two.
    const double Slack = .002;

    double next = double.NaN;

    /// <summary>Returns how many steps are due. After a hitch, it catches up a few and drops the rest.</summary>
    public int TakeDue(double now)
    {
        if (double.IsNaN(next)) next = now;
        var due = Math.Max(0, Math.Floor((now + Slack - next) / StepLength) + 1);
        next = due > MostAtOnce ? now + StepLength : next + due * StepLength;
        return (int)Math.Min(due, MostAtOnce);
    }

    /// <summary>Returns how long to sleep until this many steps are due.</summary>
    public double Until(int steps, double now)
    {
        var left = next + (steps - 1) * StepLength - now;
        return left > Slack ? left : 0;
    }

    /// <summary>Call this after a pause: the time that has passed is not caught up, and the next step is due at once.</summary>
    public void Restart() => next = double.NaN;
}
