namespace Vorniks.Engine;

/// <summary>
/// Decides whether frames wait for the screen. Wayland holds back those of a covered window, for up to a second each, and the game
/// would lose most of its steps.
/// </summary>
/// <param name="wait">Turns the waiting on or off.</param>
sealed class ScreenSync(Action<bool> wait)
{
    const double LongestFrame = (double)StepPacer.MostAtOnce / Time.StepsPerSecond;

    // A few slow frames may be the driver's own work, as at the start.
    const double SecondsToStop = 1.5;

    double slowSeconds;
    bool isOff;

    /// <param name="seconds">How long it took to hand the frame to the screen.</param>
    public void Shown(double seconds)
    {
        slowSeconds = seconds > LongestFrame ? slowSeconds + seconds : 0;
        if (isOff || slowSeconds < SecondsToStop) return;
        isOff = true;
        wait(false);
    }

    /// <summary>Call this when the player does something that needs a visible window: no event tells that it is uncovered.</summary>
    public void Seen()
    {
        if (!isOff) return;
        (isOff, slowSeconds) = (false, 0);
        wait(true);
    }
}
