namespace Kestrune;

/// <summary>The service that finds out which advert brought a player, and what he was worth.</summary>
public interface IAttribution
{
    /// <summary>Known once it has started.</summary>
    string DeviceId { get; }

    void Start(AttributionConfig config);
    void Track(AttributionEvent tracked);
}

/// <param name="IsProduction">Events are buffered and only errors logged; in the sandbox all is sent at once, and logged.</param>
public sealed record AttributionConfig(string AppToken, bool IsProduction, Action<Attribution> AttributionChanged);

/// <param name="Parameters">Escaped for an address.</param>
public sealed record AttributionEvent(string Token, Dictionary<string, string> Parameters)
{
    public (double Amount, string? Currency)? Revenue { get; init; }
    public string? TransactionId { get; init; }
}

/// <summary>Where the player came from.</summary>
public sealed record Attribution(
    string? Adid = null, string? Network = null, string? AdGroup = null, string? Campaign = null, string? Creative = null,
    string? ClickLabel = null, string? TrackerName = null, string? TrackerToken = null);
