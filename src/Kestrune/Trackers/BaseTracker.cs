namespace Kestrune;

/// <summary>
/// Passes every event to an outside service once that service is ready. The states that changed with the event are passed first. Overrides
/// must not keep the dictionaries that they get, because the same one is reused for every call.
/// </summary>
public abstract class BaseTracker
{
    static readonly string[] BlacklistedStates = [KSDataState.STATE_OPS, KSDataState.STATE_USER, KSDataState.STATE_TECH];

    static readonly string[] BlacklistedStateAttributes =
        [KSDataState.PROP_ID, KSDataState.PROP_NAME, KSDataState.PROP_VARIANT, KSDataState.PROP_EXPIRED];

    static readonly string[] BlacklistedEventAttributes =
    [
        "ksdb_target", "ksdb_key_primary", "ksdb_key_secondary", "event_version", "event_name", "event_time_local", "event_time_server",
        "session_id", "session_start_time_local", "session_start_time_server", "session_duration", "session_duration_focused",
        "iap_price_raw", "iap_currency_code", "user_id",
    ];

    readonly Fields currentDataToBePushed = [];
    readonly Backlog deliveries = new();
    Dictionary<string, EventDelegate>? customEventDelegates;

    /// <summary>True to pass the economy change as JSON text, false to pass it as a dictionary.</summary>
    protected bool SerializeEcon { get; init; } = true;

    protected abstract IBinOnce TrackerReady { get; }

    /// <summary>The handlers that replace <see cref="OnEvent"/> for certain events, by the event's name.</summary>
    protected abstract Dictionary<string, EventDelegate> CustomEventDelegates { get; }

    public virtual void Initialize()
    {
        TrackerReady.OnTrue(deliveries.Open);
        KestruneSDK.Analytics.OnEventTracked += (eventName, record, change, changedStates) =>
        {
            if (TrackerReady.False) return;
            deliveries.Add(() =>
            {
                HandleChangedStates(changedStates);
                HandleIncomingEvents(eventName, record, change, changedStates);
            });
        };
    }

    protected abstract void OnStrippedSingletonState(string stateName, Fields properties);
    protected abstract void OnStrippedVariantState(string stateName, Fields properties);
    protected abstract void OnEvent(string eventName, Fields properties, EconomyChange? change);

    /// <summary>Returns the value to pass for this key, or null to leave the key out.</summary>
    protected virtual object? AttributeModification(string key, object? value) => value;

    protected Fields StripBlacklistedEventData(IReadOnlyDictionary<string, object?> record) =>
        StripBlacklistedData(record, key => BlacklistedEventAttributes.Contains(key) || key.Contains(KSDataState.CaptureKeyPrefix));

    protected Fields ApplyEcon(Fields properties, EconomyChange? change)
    {
        if (change == null) return properties;
        if (!string.IsNullOrEmpty(change.OfferId)) properties["economy_offer_id"] = change.OfferId;
        Dictionary<string, long> amounts = [];
        foreach (var (item, amount) in change) amounts[$"{item.Type}_{item.Name}"] = amount;
        properties["economy_change"] = SerializeEcon ? Json.Serialize(amounts) : amounts;
        return properties;
    }

    void HandleChangedStates(List<KSDataState> changedStates)
    {
        foreach (var state in changedStates.Where(state => !BlacklistedStates.Contains(state.Name)))
        {
            var properties = StripBlacklistedData(state.Properties, BlacklistedStateAttributes.Contains);
            if (state.Variant == "") OnStrippedSingletonState(state.Name, properties);
            else OnStrippedVariantState(state.Name, properties);
        }
    }

    void HandleIncomingEvents(string eventName, Fields record, EconomyChange? change, List<KSDataState> changedStates)
    {
        customEventDelegates ??= CustomEventDelegates;
        if (customEventDelegates.TryGetValue(eventName, out var custom)) custom(eventName, record, change, changedStates);
        else OnEvent(eventName, ApplyEcon(StripBlacklistedEventData(record), change), change);
    }

    Fields StripBlacklistedData(IReadOnlyDictionary<string, object?> properties, Func<string, bool> isBlacklisted)
    {
        currentDataToBePushed.Clear();
        foreach (var (key, value) in properties)
            if (!isBlacklisted(key) && AttributeModification(key, value) is { } delivered) currentDataToBePushed[key] = delivered;
        return currentDataToBePushed;
    }
}
