namespace Vorniks;

/// <summary>Keeps taps that were meant for something else from what has just appeared under them.</summary>
struct TapGuard
{
    const float SecondsToSee = .8f, SecondsOfPause = .4f;

    float secondsShown, secondsWithoutTap;

    /// <summary>To be asked in each frame until it is false: the player has had the time to see it, and has paused.</summary>
    /// <param name="atMost">Seconds after which nobody taps on without noticing.</param>
    public bool Holds(float seconds, float atMost = float.PositiveInfinity)
    {
        secondsShown += seconds;
        secondsWithoutTap = Input.Pressed ? 0 : secondsWithoutTap + seconds;
        return secondsShown < SecondsToSee || (secondsWithoutTap < SecondsOfPause && secondsShown < atMost);
    }
}
