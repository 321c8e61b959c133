namespace Vorniks;

public enum ProgressionStatus { Start, Complete, Fail }

public enum ResourceFlow { Source, Sink }

/// <summary>A service that shows the game's designers how far players get, and what they earn and spend.</summary>
public interface IDesignAnalytics
{
    /// <summary>Called with every new gameplay scene.</summary>
    void Start();

    /// <param name="name">A path with colons: "featureUsed:guilds".</param>
    void Design(string name, float? value = null);
    void Progression(ProgressionStatus status, string first, string? second = null, int? score = null);
    void Resource(ResourceFlow flow, string currency, float amount, string itemType, string itemId);

    /// <param name="amount">In hundredths of the currency.</param>
    void Business(string currency, int amount, string itemType, string itemId, string cartType, string? receipt, string? signature);
}
