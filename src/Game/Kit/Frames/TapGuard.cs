namespace Vorniks;

/// <summary>Protects something that has just appeared from taps that were meant for what was there before.</summary>
struct TapGuard
{
    /// <summary>How many seconds without a tap count as a pause: in a fight, people tap at least twice a second.</summary>
    public const float SecondsOfPause = .7f;

    const float SecondsToSee = .8f;

    float secondsShown, secondsWithoutTap;

    /// <summary>
    /// Call this in every frame until it returns false: by then the player has had the time to see what has appeared, and has paused.
    /// </summary>
    /// <param name="atMost">
    /// Seconds after which the guard ends even without a pause, because nobody can have missed what has appeared.
    /// </param>
    /// <param name="pause">
    /// How long a pause has to be, in seconds. Use a shorter one outside fights, so that an impatient click counts.
    /// </param>
    public bool Holds(float seconds, float atMost = float.PositiveInfinity, float pause = SecondsOfPause)
    {
        secondsShown += seconds;
        secondsWithoutTap = Input.Pressed ? 0 : secondsWithoutTap + seconds;
        return secondsShown < SecondsToSee || (secondsWithoutTap < pause && secondsShown < atMost);
    }
}
