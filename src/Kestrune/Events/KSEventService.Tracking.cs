/*
 * Translates calls into an event name with alternating keys and values for TrackEvent, which
 * records them, and into calls on adjustTracker, which serves attribution. Some kinds of event go
 * to both, others to only one. Where both are used, TrackEvent runs first; it records nothing in
 * an unseen world, yet the adjustTracker call still follows. TrackScreenChange sets the shared
 * currentLocation, which TrackAd and the base records read.
 */
namespace Kestrune;

// The kinds of events, and what is recorded for each.
partial class KSEventService
{
    public void TrackScreenChange(string nextScreen, string? prevScreen = null)
    {
        var next = nextScreen.ToLowerInvariant();
        TrackEvent("screen_change", null, null, "screen_next", next, "screen_prev", prevScreen?.ToLowerInvariant());
        // Set only after TrackEvent returns, so a record built during that call still has the
        // screen being left as its event_location.
        currentLocation = next;
    }

    public void TrackMilestone(
        string type, string name, uint? version = null, uint? level = null, uint? grade = null, EconomyChange? economyChange = null)
    {
        TrackEvent("milestone_progression", null, economyChange, "milestone_type", type, "milestone_name", name,
            "milestone_level", level, "milestone_grade", grade, "milestone_version", version);
        // The addition binds tighter than ??, so level 5 and grade 2 give "7", but 5 and null give
        // "0".
        adjustTracker.TrackLevelProgressEvent($"{level + grade ?? 0}");
    }

    public void TrackFtueCompleted(uint? version = null, EconomyChange? economyChange = null) => adjustTracker.TrackTutorialComplete();

    public void TrackAuthConnect(AuthProvider provider, string? providerId, EconomyChange? economyChange = null) =>
        TrackEvent("auth_connect", null, economyChange, "auth_provider", KSUtils.ToLowerString(provider), "auth_id", providerId);

    public void TrackPurchase(IAPEvent iapEvent, string sku, string? offerId, decimal? localRevAmount, string? currencyIsoCode,
        string? receipt, string? transactionId, EconomyChange? economyChange = null, string? error = null, bool isFeatured = false)
    {
        // Three kinds share the name iap_purchase; the exact iapEvent is passed only to
        // adjustTracker. An undefined value throws here, before anything is recorded.
        var eventName = iapEvent switch
        {
            IAPEvent.Success or IAPEvent.SuccessAutoDetermineTestMode or IAPEvent.TestPurchase => "iap_purchase",
            IAPEvent.PurchaseFailed => "iap_purchasefail",
            IAPEvent.UnmatchedTransaction => "iap_unmatchedtransaction",
            _ => throw new ArgumentException($"IAP Purchase Tracking type not supported: {iapEvent}"),
        };
        // Must precede TrackEvent, which copies OfferId into the economy entries. This changes the
        // caller's object, but an offer already set there wins.
        if (economyChange is { OfferId: null or "" } && !string.IsNullOrEmpty(offerId)) economyChange.OfferId = offerId;
        TrackEvent(eventName, null, economyChange,
            "iap_transaction_id", transactionId, "iap_offer_id", offerId, "iap_sku", sku, "iap_quantity", 1,
            "iap_price_raw", localRevAmount, "iap_currency_code", currencyIsoCode, "iap_receipt", PayloadOf(receipt),
            "iap_is_featured", isFeatured, "error_message", error);
        adjustTracker.TrackIAP(iapEvent, (double)(localRevAmount ?? 0), currencyIsoCode, sku, transactionId);
    }

    public void TrackPurchase(IAPEvent iapEvent, Product product, string? offerId,
        EconomyChange? economyChange = null, string? error = null, bool isFeatured = false) =>
        TrackPurchase(iapEvent, product.StoreSpecificId, offerId, product.Price, product.IsoCurrencyCode, product.Receipt,
            product.TransactionId, economyChange, error, isFeatured);

    public void TrackItemExchange(EconomyChange economyChange) => TrackEvent("item_exchange", null, economyChange);

    public void TrackCustomerServiceAction(KestruneSDK.CSEventNames eventType) => adjustTracker.TrackCustomerServiceAction(eventType);

    public void TrackAd(AdEvent adEvent, AdType adType,
        string? placement = null, string? adNetwork = null, EconomyChange? economyChange = null, AdsError? adError = null)
    {
        // Depends on the numeric order of AdEvent: values above WasCompleted are neither recorded
        // nor passed to adjustTracker.
        if (adEvent > AdEvent.WasCompleted) return;
        TrackEvent("ad_" + KSUtils.ToLowerString(adEvent), null, economyChange, "ad_type", KSUtils.ToLowerString(adType),
            "ad_placement", placement, "error_code", adError?.ErrorCode, "error_message", adError?.Description);
        adjustTracker.TrackAdEvent(adEvent, adType, currentLocation);
    }

    /// <summary>
    /// Props becomes a single JSON string, which keeps the record flat.
    /// </summary>
    public void TrackDeepLink(bool isConsumed, KSDeepLink deepLink) => TrackEvent(
        isConsumed ? "link_consumed" : "link_received", null, null,
        "link_source", KSUtils.ToLowerString(deepLink.Source), "link_scheme", deepLink.Scheme, "link_route", deepLink.Route,
        "link_props", Json.Serialize(deepLink.Props), "link_code", deepLink.code);

    public void TrackLog(KSLogLevel level, string message, decimal? completion = null) =>
        TrackEvent("debug_log", null, null, "debug_level", level, "debug_message", message, "debug_completion", completion);

    public void TrackCustom(string eventName, Fields? eventProperties = null, EconomyChange? economyChange = null)
    {
        TrackEvent(eventName, eventProperties, economyChange);
        // TrackEvent fills this same dictionary, so keys it has added by now are converted too.
        adjustTracker.TrackCustomEvent(eventName, KSUtils.ToStringVals(eventProperties));
    }

    /// <summary>
    /// Unwraps the store's payload: {"Payload":"abc"} gives "abc". A receipt that is not a JSON
    /// object, or whose Payload is missing, empty or not a string, is returned whole; only the
    /// first case logs a warning.
    /// </summary>
    static string? PayloadOf(string? receipt)
    {
        if (string.IsNullOrEmpty(receipt)) return null;
        var envelope = Json.ReadObject(receipt);
        if (envelope == null) KSLogger.LogWarning("purchase receipt is not in ostrel format, sending as is", logOnMainThread: true);
        return envelope?.GetValueOrDefault("Payload") is string { Length: > 0 } payload ? payload : receipt;
    }
}
