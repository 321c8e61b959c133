namespace Kestrune;

/// <summary>The service that tunes the game from afar. What it has to say it hands to <see cref="LiveVariables.Deliver"/>.</summary>
public interface ILiveOperations
{
    /// <summary>Called once, when the variables are defined.</summary>
    void Start();
}
