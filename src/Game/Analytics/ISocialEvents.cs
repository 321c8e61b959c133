namespace Vorniks;

/// <summary>The social network, as far as it counts what happens in the game.</summary>
public interface ISocialEvents
{
    bool IsInitialized { get; }

    /// <param name="gameShown">Hears false while a window of the network covers the game, and true afterwards.</param>
    void Initialize(Action initialized, Action<bool> gameShown);
    void ActivateApp();
    void LogAppEvent(string name, float? valueToSum, Dictionary<string, object?> parameters);
}
