namespace Kestrune;

/// <summary>The service that finds out which advert brought a player, and how much money the player spent.</summary>
public interface IAttribution
{
    /// <summary>Available once the service has started.</summary>
    string DeviceId { get; }

    void Start(AttributionConfig config);
    void Track(AttributionEvent tracked);
}

/// <param name="IsProduction">
/// If true, events are buffered, and only errors are logged. If false, events are sent immediately and logged.
/// </param>
public sealed record AttributionConfig(string AppToken, bool IsProduction, Action<Attribution> AttributionChanged);

/// <param name="Parameters">URL-encoded.</param>
public sealed record AttributionEvent(string Token, Dictionary<string, string> Parameters)
{
    public (double Amount, string? Currency)? Revenue { get; init; }
    public string? TransactionId { get; init; }
}

/// <summary>Where the player came from.</summary>
public sealed record Attribution(
    string? Adid = null, string? Network = null, string? AdGroup = null, string? Campaign = null, string? Creative = null,
    string? ClickLabel = null, string? TrackerName = null, string? TrackerToken = null);
