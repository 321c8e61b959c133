namespace Vorniks.Engine;

/// <summary>Says when the sixty steps of a second are due, whatever the display does. All times are seconds on one steady clock.</summary>
sealed class StepPacer
{
    public const int MostAtOnce = 6;

    const double StepLength = 1.0 / Time.StepsPerSecond;

    // A display of 60 Hz hands the frame back a little early or late; without the slack some frames would get no step and others two.
    const double Slack = .002;

    double next = double.NaN;

    /// <summary>Catches up a few steps after a hitch, and lets the rest go.</summary>
    public int TakeDue(double now)
    {
        if (double.IsNaN(next)) next = now;
        var due = Math.Max(0, Math.Floor((now + Slack - next) / StepLength) + 1);
        next = due > MostAtOnce ? now + StepLength : next + due * StepLength;
        return (int)Math.Min(due, MostAtOnce);
    }

    /// <summary>How long to sleep until so many steps are due.</summary>
    public double Until(int steps, double now)
    {
        var left = next + (steps - 1) * StepLength - now;
        return left > Slack ? left : 0;
    }

    /// <summary>The time that has passed is owed to nobody: the next step is due at once.</summary>
    public void Restart() => next = double.NaN;
}
