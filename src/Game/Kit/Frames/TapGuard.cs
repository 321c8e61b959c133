namespace Vorniks;

/// <summary>Keeps taps that were meant for something else from what has just appeared under them.</summary>
struct TapGuard
{
    /// <summary>So many seconds without a tap are a pause: in a fight people tap at least twice a second.</summary>
    public const float SecondsOfPause = .7f;

    const float SecondsToSee = .8f;

    float secondsShown, secondsWithoutTap;

    /// <summary>To be asked in each frame until it is false: the player has had the time to see it, and has paused.</summary>
    /// <param name="atMost">Seconds after which nobody taps on without noticing.</param>
    /// <param name="pause">Shorter where nobody taps in a fight, so that an impatient click counts.</param>
    public bool Holds(float seconds, float atMost = float.PositiveInfinity, float pause = SecondsOfPause)
    {
        secondsShown += seconds;
        secondsWithoutTap = Input.Pressed ? 0 : secondsWithoutTap + seconds;
        return secondsShown < SecondsToSee || (secondsWithoutTap < pause && secondsShown < atMost);
    }
}
