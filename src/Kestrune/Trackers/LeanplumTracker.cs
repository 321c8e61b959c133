using System.Collections;

namespace Kestrune;

/// <summary>Lets the campaigns of the live-operations service react to what the player does.</summary>
sealed class LeanplumTracker : BaseTracker
{
    protected override IBinOnce TrackerReady => KestruneSDK.LeanplumInitialized;
    protected override Dictionary<string, EventDelegate> CustomEventDelegates => new() { ["iap_purchase"] = TrackIAP };

    static ILiveOperations Service => KestruneSDK.LiveOperations;

    protected override void OnStrippedSingletonState(string stateName, Fields properties) => Service.SetUserAttributes(properties);
    protected override void OnStrippedVariantState(string stateName, Fields properties) => Service.Track("update_" + stateName, properties);
    protected override void OnEvent(string eventName, Fields properties, EconomyChange? change) => Service.Track(eventName, properties);
    protected override object? AttributeModification(string key, object? value) => value is ICollection ? Json.Serialize(value) : value;

    void TrackIAP(string eventName, Fields record, EconomyChange? change, List<KSDataState> changedStates) => Service.TrackPurchase(
        "Purchase", KSUtils.GetValue(record, "iap_price_raw", 0d), KSUtils.TryGetString(record, "iap_currency_code"),
        ApplyEcon(StripBlacklistedEventData(record), change));
}
