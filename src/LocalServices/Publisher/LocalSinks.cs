/*
 * Turns analytics calls into diary lines, with the call's arguments as named fields. Each class
 * owns one diary, and the classes share no state. Diary.Note belongs on the game's thread, so the
 * tracking methods do too, and it writes nothing while Simulation.IsOn. The callbacks given to
 * Start and Initialize run before those methods return.
 */
namespace Vorniks.LocalServices;

// The analytics services of third parties. Here, each of them only writes a diary.

public sealed class LocalAttribution : IAttribution
{
    readonly Diary diary = new("attribution");

    /// <summary>
    /// A fixed text, so it cannot tell two computers apart.
    /// </summary>
    public string DeviceId => "local";

    /// <summary>Reports that no advert brought this player.</summary>
    public void Start(AttributionConfig config) => config.AttributionChanged(new(DeviceId, Network: "Organic", TrackerName: "Organic"));

    /// <summary>
    /// An event without revenue passes null for both revenue and currency, so the two are present
    /// or missing together.
    /// </summary>
    public void Track(AttributionEvent tracked) => diary.Note("event", new()
    {
        ["token"] = tracked.Token,
        ["parameters"] = tracked.Parameters,
        ["revenue"] = tracked.Revenue?.Amount,
        ["currency"] = tracked.Revenue?.Currency,
        ["transaction"] = tracked.TransactionId,
    });
}

/// <summary>
/// Each method writes its own kind of line, and "kind" tells them apart when the diary is read.
/// Optional arguments are passed on as null, not left out here.
/// </summary>
public sealed class LocalDesignAnalytics : IDesignAnalytics
{
    readonly Diary diary = new("design");

    public void Start() => diary.Note("start");
    public void Design(string name, float? value) => diary.Note("design", new() { ["name"] = name, ["value"] = value });

    public void Progression(ProgressionStatus status, string first, string? second, int? score) =>
        diary.Note("progression", new() { ["status"] = status, ["first"] = first, ["second"] = second, ["score"] = score });

    public void Resource(ResourceFlow flow, string currency, float amount, string itemType, string itemId) =>
        diary.Note("resource",
            new() { ["flow"] = flow, ["currency"] = currency, ["amount"] = amount, ["type"] = itemType, ["id"] = itemId });

    public void Business(
        string currency, int amount, string itemType, string itemId, string cartType, string? receipt, string? signature) =>
        diary.Note("business", new()
        {
            ["currency"] = currency,
            ["amount"] = amount,
            ["type"] = itemType,
            ["id"] = itemId,
            ["cart"] = cartType,
            ["receipt"] = receipt,
            ["signature"] = signature,
        });
}

public sealed class LocalSocialEvents : ISocialEvents
{
    readonly Diary diary = new("social");

    public bool IsInitialized { get; private set; }

    /// <summary>This service never covers the game, so it never calls <paramref name="gameShown"/>.</summary>
    public void Initialize(Action initialized, Action<bool> gameShown)
    {
        // Set before the callback runs, so code in the callback that checks IsInitialized already
        // sees true.
        IsInitialized = true;
        initialized();
    }

    public void ActivateApp() => diary.Note("activate");

    public void LogAppEvent(string name, float? valueToSum, Fields parameters) =>
        diary.Note("event", new() { ["name"] = name, ["value"] = valueToSum, ["parameters"] = parameters });
}
