namespace Vorniks.Engine;

/// <summary>
/// Keeps signals from killing the game before it has saved: logging out sends several of them at once. Signals that come later take effect,
/// so that a game that hangs can still be ended.
/// </summary>
sealed class SignalPatience(TimeProvider clock)
{
    static readonly TimeSpan TimeToSave = TimeSpan.FromSeconds(5);

    readonly Lazy<long> firstSignal = new(clock.GetTimestamp);

    /// <summary>Called for each signal, from any thread. True if the signal must not end the process.</summary>
    public bool HoldsBack() => clock.GetElapsedTime(firstSignal.Value) < TimeToSave;
}
