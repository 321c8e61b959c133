namespace Vorniks.Engine;

/// <summary>
/// A log-out sends several signals at once, and none of them may kill the game before it has saved. A later one takes its course,
/// so that a game that hangs can still be ended.
/// </summary>
sealed class SignalPatience(TimeProvider clock)
{
    static readonly TimeSpan TimeToSave = TimeSpan.FromSeconds(5);

    readonly Lazy<long> firstSignal = new(clock.GetTimestamp);

    /// <summary>Asked for each signal, from any thread.</summary>
    public bool HoldsBack() => clock.GetElapsedTime(firstSignal.Value) < TimeToSave;
}
