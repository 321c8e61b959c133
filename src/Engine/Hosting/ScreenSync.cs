namespace Vorniks.Engine;

/// <summary>
/// Decides whether frames wait for the screen. If the window is covered, Wayland delays each of them by up to a second, and the game would
/// lose most of its steps.
/// </summary>
/// <param name="wait">Turns the waiting on or off.</param>
sealed class ScreenSync(Action<bool> wait)
{
    const double LongestFrame = (double)StepPacer.MostAtOnce / Time.StepsPerSecond;

    // A few slow frames may have another reason, such as the driver's own work at the start.
    const double SecondsToStop = 1.5;

    double slowSeconds;
    bool isOff;

    /// <param name="seconds">How long it took to pass the frame to the screen.</param>
    public void Shown(double seconds)
    {
        slowSeconds = seconds > LongestFrame ? slowSeconds + seconds : 0;
        if (isOff || slowSeconds < SecondsToStop) return;
        isOff = true;
        wait(false);
    }

    /// <summary>Call this when the player does something that needs a visible window: no event reports that it is uncovered.</summary>
    public void Seen()
    {
        if (!isOff) return;
        (isOff, slowSeconds) = (false, 0);
        wait(true);
    }
}
