namespace Kestrune;

/// <summary>An event has been recorded, with the states that had changed since the one before.</summary>
public delegate void EventDelegate(string eventName, Fields record, EconomyChange? economyChange, List<KSDataState> changedStates);

public enum AuthProvider { Facebook, GooglePlay, GameCenter, Twitter, Instagram, Other }

public enum KSLogLevel { Log, Warning, Error, Exception }

public enum IAPEvent { Success, SuccessAutoDetermineTestMode, PurchaseFailed, TestPurchase, UnmatchedTransaction }

/// <summary>Tells the publisher what happens. A value that is null or empty is left out of the record.</summary>
public interface IAnalytics
{
    event EventDelegate OnEventTracked;

    /// <summary>All later events name the next screen as their place.</summary>
    void TrackScreenChange(string nextScreen, string? prevScreen = null);

    void TrackMilestone(
        string type, string name, uint? version = null, uint? level = null, uint? grade = null, EconomyChange? economyChange = null);

    /// <summary>The first minutes are over. It makes no record; only the attribution service hears of it.</summary>
    void TrackFtueCompleted(uint? version = null, EconomyChange? economyChange = null);

    void TrackAuthConnect(AuthProvider provider, string? providerId, EconomyChange? economyChange = null);

    void TrackPurchase(IAPEvent iapEvent, string sku, string? offerId, decimal? localRevAmount, string? currencyIsoCode, string? receipt,
        string? transactionId, EconomyChange? economyChange = null, string? error = null, bool isFeatured = false);

    void TrackPurchase(IAPEvent iapEvent, Product product, string? offerId,
        EconomyChange? economyChange = null, string? error = null, bool isFeatured = false);

    void TrackItemExchange(EconomyChange economyChange);

    /// <summary>It makes no record; only the attribution service hears of it.</summary>
    void TrackCustomerServiceAction(KestruneSDK.CSEventNames eventType);

    void TrackAd(AdEvent adEvent, AdType adType,
        string? placement = null, string? adNetwork = null, EconomyChange? economyChange = null, AdsError? adError = null);

    void TrackDeepLink(bool isConsumed, KSDeepLink deepLink);
    void TrackLog(KSLogLevel level, string message, decimal? completion = null);

    /// <param name="eventProperties">Becomes the record, and so gets all its other keys.</param>
    void TrackCustom(string eventName, Fields? eventProperties = null, EconomyChange? economyChange = null);
}
