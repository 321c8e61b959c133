namespace Vorniks;

/// <summary>The part of the social network that records events of the game.</summary>
public interface ISocialEvents
{
    bool IsInitialized { get; }

    /// <param name="gameShown">Called with false when a window of the network covers the game, and with true afterwards.</param>
    void Initialize(Action initialized, Action<bool> gameShown);
    void ActivateApp();
    void LogAppEvent(string name, float? valueToSum, Dictionary<string, object?> parameters);
}
