namespace Kestrune;

/// <summary>Called when an event has been recorded, with the states that have changed since the previous event.</summary>
public delegate void EventDelegate(string eventName, Fields record, EconomyChange? economyChange, List<KSDataState> changedStates);

public enum AuthProvider { Facebook, GooglePlay, GameCenter, Twitter, Instagram, Other }

public enum KSLogLevel { Log, Warning, Error, Exception }

public enum IAPEvent { Success, SuccessAutoDetermineTestMode, PurchaseFailed, TestPurchase, UnmatchedTransaction }

/// <summary>Reports events to the publisher. Null and empty values are left out of the record.</summary>
public interface IAnalytics
{
    event EventDelegate OnEventTracked;

    /// <summary>All later events name this screen as their location.</summary>
    void TrackScreenChange(string nextScreen, string? prevScreen = null);

    void TrackMilestone(
        string type, string name, uint? version = null, uint? level = null, uint? grade = null, EconomyChange? economyChange = null);

    /// <summary>
    /// Call this when the player has finished the tutorial. It is reported to the attribution service only, and not recorded.
    /// </summary>
    void TrackFtueCompleted(uint? version = null, EconomyChange? economyChange = null);

    void TrackAuthConnect(AuthProvider provider, string? providerId, EconomyChange? economyChange = null);

    void TrackPurchase(IAPEvent iapEvent, string sku, string? offerId, decimal? localRevAmount, string? currencyIsoCode, string? receipt,
        string? transactionId, EconomyChange? economyChange = null, string? error = null, bool isFeatured = false);

    void TrackPurchase(IAPEvent iapEvent, Product product, string? offerId,
        EconomyChange? economyChange = null, string? error = null, bool isFeatured = false);

    void TrackItemExchange(EconomyChange economyChange);

    /// <summary>Reported to the attribution service only, and not recorded.</summary>
    void TrackCustomerServiceAction(KestruneSDK.CSEventNames eventType);

    void TrackAd(AdEvent adEvent, AdType adType,
        string? placement = null, string? adNetwork = null, EconomyChange? economyChange = null, AdsError? adError = null);

    void TrackDeepLink(bool isConsumed, KSDeepLink deepLink);
    void TrackLog(KSLogLevel level, string message, decimal? completion = null);

    /// <param name="eventProperties">This dictionary becomes the event's record, so the SDK adds more keys to it.</param>
    void TrackCustom(string eventName, Fields? eventProperties = null, EconomyChange? economyChange = null);
}
