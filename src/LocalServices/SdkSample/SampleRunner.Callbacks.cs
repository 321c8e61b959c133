/*
 * Subscribes log lines to the SDK's events, one method for each area. Each subscription goes
 * through Hear, which takes an undo list, the event's name, the handler and, for events of another
 * object, that object. Ads use undoWhenDisabled, and the other areas use undoAtEnd, so a new
 * subscription must pick the list that fits its lifetime. LogPermissions and LogRegistration
 * instead print the results of requests.
 */
using static Kestrune.KestruneSDK;

namespace Vorniks.LocalServices;

// Writes a line to the log for every event of the SDK.
partial class SampleRunner
{
    void HearSupport()
    {
        Hear(undoAtEnd, nameof(OnCsNotificationCountReceived),
            (int count) => LogToUI($"[Customer Support] You have {count} new notifications from Customer Support"));
        Hear(undoAtEnd, nameof(OnCsSessionBegan), Says<string>("[Customer Support] Session began: "));
        Hear(undoAtEnd, nameof(OnCsSessionEnded), Says<string>("[Customer Support] Session ended: "));
    }

    void HearNotifications()
    {
        SetCustomNotificationIcon("ks_notif_icon");
        SetCustomLocalNotificationSound("ks_notif_sound");
        SetCustomPushNotificationSound("sdk_channel_ostrel", "SDK CHANNEL - SOUND", "ks_notif_sound");
        // The data can be null, and is handed to Lines without a check, so Lines has to accept
        // null.
        Hear(undoAtEnd, nameof(OnPushNotificationReceived), (Fields? push) => LogToUI("[CRM] Received push notification:\n" + Lines(push)));
        Hear(undoAtEnd, nameof(OnPushNotificationOpened), (Fields? push) => LogToUI("[CRM] Opened push notification:\n" + Lines(push)));
        LogToUI("[CRM] Push Notification On: " + IsNotificationSuppressionOn);
    }

    void HearLiveOperations()
    {
        Hear(undoAtEnd, nameof(OnMessageDisplayed), new OnMessageDisplayedHandler(
            (id, body, recipient, time) => LogToUI($"[LP Message] Displayed:\n{id}\n{body}\n{recipient}\n{time}")));
        Hear(undoAtEnd, nameof(OnMessageClosed), Says("[LP Message] Has Been Closed"));
        Hear(undoAtEnd, nameof(OnResourcesChanged), Says("[CRM] Resources changed"));
        // Defines an action with one argument, URL, and a default for it. When the action runs, it
        // only logs: first a heading, then one line for each key and value it receives.
        Sdk.DefineAction(new("KS Complete", KSActionKind.Action, new KSArgs().AddObjectKVP("URL", "https://example.com/"), data =>
        {
            LogToUI("[KS Complete] Action Response Data:");
            foreach (var (key, value) in data) LogToUI($"Key: {key} | Value: {value}");
        }));
        // This waits for a completion, not an event, so it does not go through Hear and leaves
        // nothing in undoAtEnd.
        LeanplumInitialized.OnCompleted(
            Says("[KS-SDK] Kestrune SDK and associated service completely started and ready - all systems go!"));
    }

    /// <summary>
    /// The handlers have different parameters because each kind of link carries its own data, but
    /// all of them end in Unconsumed.
    /// </summary>
    void HearDeepLinks()
    {
        Hear(undoAtEnd, nameof(OnDeepLink), (KSDeepLink link) => Unconsumed(
            $"{link.Source}, scheme {link.Scheme}, domain {link.Domain}, route {link.Route}, action {link.Action}\n{Lines(link.Props)}"));
        Hear(undoAtEnd, nameof(OnDeepLinkDefaultActionGotoScreen), (string screen) => Unconsumed("Goto screen: " + screen));
        Hear(undoAtEnd, nameof(OnDeepLinkDefaultActionPurchaseItem), (string sku, string offer) => Unconsumed($"Purchase: {sku}, {offer}"));
        Hear(undoAtEnd, nameof(OnDeepLinkDefaultActionGift),
            (string type, string name, int count) => Unconsumed($"Gift: {type}, {name}, {count}"));
        Hear(undoAtEnd, nameof(OnDeepLinkDefaultActionKSOpenURL), (string url) => Unconsumed("Open URL: " + url));
        Hear(undoAtEnd, nameof(OnDeepLinkCustom), (string value) => Unconsumed("Custom: " + value));

        // Returning false reports the link as not consumed, since the sample only logs it. A
        // handler that really acts on a link should not end here.
        bool Unconsumed(string message)
        {
            LogToUI("[DeepLinks] " + message);
            return false;
        }
    }

    void HearTracking()
    {
        // The event belongs to Analytics, which is therefore passed as the last argument. Only the
        // event's name is logged; the other three values are discarded.
        Hear(undoAtEnd, nameof(IAnalytics.OnEventTracked),
            new EventDelegate((name, _, _, _) => LogToUI("EVENT TRACKED: " + name)), Analytics);
        // One subscription for each of the five states. The handler takes the key from the state
        // it receives, so it does not depend on the loop variable.
        foreach (var name in (string[])["user", "device", "game", "attribution", "tech"])
            Hear(undoAtEnd, nameof(KSDataState.HasChanged), (KSDataState state) => LogToUI("STATE CHANGE: " + state.Key), States[name]);
        // Both consents raise an event of the same name, so the object at the end selects the
        // consent, and the text tells the log lines apart.
        Hear(undoAtEnd, nameof(Consent.OnChanged), Says<bool>("Ads Consent Changed: "), ConsentHelper.AdTargeting);
        Hear(undoAtEnd, nameof(Consent.OnChanged), Says<bool>("User Consent Changed: "), ConsentHelper.Data);
    }

    void HearAds()
    {
        // Only events without arguments belong in this list, because their handler takes none.
        // Events with an argument go through HearWith or get a handler of their own.
        string[] plain =
        [
            nameof(OnRewardedVideoAdOpened), nameof(OnRewardedVideoAdClosed), nameof(OnRewardedVideoAdStarted),
            nameof(OnRewardedVideoAdEnded), nameof(OnInterstitialAdReady), nameof(OnInterstitialAdShowSucceeded),
            nameof(OnInterstitialAdClicked), nameof(OnInterstitialAdOpened), nameof(OnInterstitialAdClosed),
            nameof(OnOfferwallOpened), nameof(OnOfferwallClosed),
        ];
        foreach (var name in plain) Hear(undoWhenDisabled, name, Says("[Ads] " + name));
        HearWith<bool>(nameof(OnRewardedVideoAdAvailabilityChanged), nameof(OnOfferwallAvailable));
        HearWith<AdsPlacement>(nameof(OnRewardedVideoAdRewarded));
        HearWith<AdsError>(nameof(OnInterstitialAdLoadFailed), nameof(OnInterstitialAdShowFailed), nameof(OnOfferwallShowFailed),
            nameof(OnGetOfferwallCreditsFailed));
        Hear(undoWhenDisabled, nameof(OnOfferwallAdCredited), (Fields credit) => LogToUI("[Ads] OnOfferwallAdCredited\n" + Lines(credit)));
        // A second handler for an event that is also in the list above: that one logs, and this
        // one enables the button.
        Hear(undoWhenDisabled, nameof(OnInterstitialAdReady), () => { showInterstitial.Interactable = true; });

        // T must be the type of the event's argument, so one call can only group events that share
        // it. The name becomes part of the text, as in "[Ads] OnOfferwallAvailable: ".
        void HearWith<T>(params string[] names)
        {
            foreach (var name in names) Hear(undoWhenDisabled, name, Says<T>($"[Ads] {name}: "));
        }
    }

    void LogPermissions(List<AndroidPermissionRequestResult> results)
    {
        LogToUI("[Android Permissions] Results for premission request:");
        foreach (var result in results)
            LogToUI($"{result.Permission}\n    Result: {result.Status} ({result.RawStatus})\n    CanNotAskAgain: {result.NeverAskAgain}");
    }

    /// <summary>
    /// Without an answer, only the closing line is logged. An empty error text means that there is
    /// no error line.
    /// </summary>
    void LogRegistration(RegistrationResponse? answer)
    {
        if (answer != null)
        {
            LogToUI("[KestruneSDK] KSDID: " + answer.ksdid);
            LogToUI("[KestruneSDK] Test device: " + answer.test_device);
            LogToUI("[KestruneSDK] Message: " + answer.message);
            if (answer.error != "") LogToUI("[KestruneSDK] Error: " + answer.error);
        }
        LogToUI("[KestruneSDK] Registration complete");
    }
}
