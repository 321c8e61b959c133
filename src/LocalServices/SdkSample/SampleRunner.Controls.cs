/*
 * Builds the buttons of the developer scene as arrays of widgets, which AddSections hands to the
 * navigation. Building them sends nothing: a button keeps a delegate and calls the SDK when it is
 * pressed. Results reach the log through LogToUI, either at once from a return value or later from
 * handlers that are connected when the scene is created. The helpers at the end make sample data,
 * and buttons that differ in little more than a key or an amount.
 */
namespace Vorniks.LocalServices;

// The buttons, section by section.
partial class SampleRunner
{
    const string Storage = AndroidPermissions.WRITE_EXTERNAL_STORAGE;

    /// <summary>
    /// Kept in a field because the button starts disabled, and has to be reached after the layout
    /// is built to be enabled.
    /// </summary>
    Button showInterstitial = null!;

    /// <summary>
    /// An exchange lists its parts in threes: kind, name and amount, where a negative amount is
    /// given up. The virtual purchase gives up 200 credits and 100 gems for 5 cards and 5 of the
    /// item shield.
    /// </summary>
    Widget[] TrackingControls() =>
    [
        UserControl("First name", "user_name_first", "Vera"),
        UserControl("Last name", "user_name_last", "Example"),
        UserControl("E-mail", "user_email", "vera@example.com"),
        UserControl("In-game name", "user_name_ingame", "Noodle"),
        UserControl("Date of birth", "user_dob", "1995-01-01"),
        UserControl("Age", "user_age", 21),
        UserControl("Country", "user_country", "US"),
        UserControl("City", "user_city", "New York"),
        UserControl("Gender", "user_gender", "male"),
        UserControl("Game Center ID", "user_id_gamecenter", "222"),
        UserControl("Google Play ID", "user_id_googleplay", "333"),
        UserControl("Facebook ID", "user_id_facebook", "111111"),
        Control("Alliance name", () => KestruneSDK.States["custom_state"]["alliance_name"] = "4LLiaNcE n4m3"),
        Control("Remove alliance", () => KestruneSDK.States["custom_state"]["alliance_name"] = null),
        Control("FTUE step", TrackFtueStep),
        Control("FTUE completed", () => Analytics.TrackFtueCompleted()),
        Control("Connect", () => Analytics.TrackAuthConnect(AuthProvider.Facebook, "111111", Hoard())),
        ExchangeControl("Claim reward", "hard", "gems", 10, "soft", "credits", 200, "item", "cards", 2, "item", "shields", 2),
        ExchangeControl("Virtual purchase", "hard", "credits", -200, "soft", "gems", -100, "item", "cards", 5, "item", "shield", 5),
        ExchangeControl("Currency change", "hard", "credits", 300, "soft", "gems", 75, "item", "cards", -5, "item", "shield", -3),
        Control("Store open", () => Analytics.TrackScreenChange("iap_store", "main_screen")),
        Control("Store close", () => Analytics.TrackScreenChange("main_screen", "iap_store")),
        Control("Custom event", () => Analytics.TrackCustom("my_custom_event",
            new() { ["num_stars_gathered"] = "500", ["user_opened_chest"] = "yes", ["foo"] = new List<string> { "one", "two", "three" } })),
        Control("Game progress", () => Analytics.TrackMilestone("game_progress", "new_stage_description")),
        Control("Purchase", () => TrackPurchase(IAPEvent.Success)),
        Control("Purchase, auto", () => TrackPurchase(IAPEvent.SuccessAutoDetermineTestMode)),
    ];

    /// <summary>
    /// Where the SDK call stands inside the message, it runs before LogToUI, and its result ends
    /// the line. App review instead passes a handler that logs the response when it arrives.
    /// </summary>
    Widget[] SupportControls() =>
    [
        Control("Prepare", () => LogToUI("[Customer Support] Prepare CS success: " + Sdk.PrepareCustomerSupport())),
        Control("Show FAQ", () => LogToUI("[Customer Support] Show Help success: " + Sdk.ShowCustomerSupport())),
        Control("Notification count", () => Sdk.RequestCustomerSupportNotificationCount()),
        Control("Add tag", () => Sdk.AddCustomerSupportTags(["fast-learner"])),
        Control("Remove tag", () => Sdk.RemoveCustomerSupportTags(["fast-learner"])),
        Control("App review", () => Sdk.ShowAppRatingDialog(
            "market://details?id=" + KSDeviceInfo.BundleId, Says<KestruneSDK.AppReviewResponses>("[Customer Support] App review "))),
    ];

    /// <summary>
    /// Load interstitial joins two delegates with +, which run in order: the line is logged first,
    /// then the load begins. The rewarded and interstitial buttons log a refusal when the SDK
    /// returns false. The checkbox takes its first state from the stored consent.
    /// </summary>
    Widget[] AdControls() =>
    [
        Control("Show rewarded", () =>
        {
            LogToUI("[Ads] Trying to show rewarded video");
            if (!Sdk.ShowRewardedVideoAd("FenwidTest", new("item", "cards", 6))) LogToUI("[Ads] Rewarded video ad not available");
        }),
        Control("Load interstitial", Says("[Ads] Loading Interstitial") + (() => Sdk.LoadInterstitialAd())),
        showInterstitial = Control("Show interstitial", () =>
        {
            if (!Sdk.ShowInterstitialAd("interstitial_placement_name", Hoard())) LogToUI("[Ads] Interstitial ad not available");
        }, isEnabled: false),
        Control("Show offerwall", () => Sdk.ShowOfferwall(null)),
        new CheckBox
        {
            Label = { Text = "Ads consent", Active = true, Style = Theme.SmallLabel },
            IsOn = ConsentHelper.AdTargeting.Value,
            Changed = isOn => ConsentHelper.AdTargeting.Value = isOn,
        },
    ];

    Widget[] PermissionControls() =>
    [
        Control("Storage status", () =>
            LogToUI("[Android Permissions] WRITE_EXTERNAL_STORAGE status: " + Sdk.GetAndroidPermissionStatus(Storage))),
        Control("Request storage", () =>
        {
            // The answer does not come from this call. It arrives in OnAndroidPermissionCallback,
            // which OnCreated has connected to LogPermissions.
            Sdk.RequestAndroidPermissions(Storage);
            LogToUI("[Android Permissions] Requesting Android permission: " + Storage);
        }),
        Control("App settings", () => Sdk.GotoAndroidAppSettings()),
    ];

    /// <summary>
    /// The query gives each button its own seconds, so the one made from 5 is called "Local in 5 s"
    /// and passes 5 as its delay. Another delay needs just another number in the array.
    /// </summary>
    static Widget[] NotificationControls() =>
    [
        .. from seconds in (int[])[5, 10, 20]
           select Control($"Local in {seconds} s",
               () => KestruneSDK.ScheduleLocalNotification($"Awesome title {seconds}", $"...with awesome message, {seconds} sec", seconds)),
        Control("Clear local", KestruneSDK.ClearAllLocalNotifications),
        Control("Ask to notify", () => Sdk.EnablePush()),
        Control("Set push icon", () => KestruneSDK.SetCustomNotificationIcon("ks_notif_icon")),
    ];

    Widget[] ResourceControls() =>
    [
        Control("Get resource", () =>
        {
            // Lines turns absent settings into empty text, so that the heading is then logged by
            // itself.
            var message = "[CRM] Retrieved resource: ks_sdk_settings\n" + Lines(Sdk.KSOpsSettings.Value);
            LogToUI(message);
            KSLogger.Log(message);
        }),
        Control("Get attribute", () => LogToUI($"[CRM] iap_timeout: {Sdk.KSOpsSettings.Value["iap_timeout"]}")),
    ];

    Widget[] DeepLinkControls() =>
    [
        Control("Internal link", () =>
        {
            // The scheme is "ks." plus the game id, so an id of 12 gives ks.12, and the bundle id
            // stands where a host would.
            var url = $"ks.{Sdk.AppConfig?.KsGameId}://{KSDeviceInfo.BundleId}/hello/world?var1=fizz&var2=cola";
            LogToUI("[DeepLinks] Testing internal deep link URL: " + url);
            LocalNativeSide.OpenLink(url);
        }),
    ];

    /// <summary>
    /// The alert takes its handlers in the order of its button texts, Yes before No, so the two
    /// pairs must be reordered together.
    /// </summary>
    Widget[] OtherControls() =>
    [
        Control("Native alert", () => Sdk.ShowNativeAlert("'Lert Title", "Apple vs oranges", "Yes", "No",
            Says("[Native] Native Alert response: Yes"), Says("[Native] Native Alert response: No"))),
        Control("Clear preferences", Preferences.DeleteAll),
        Control("Force exception", () => throw new InvalidOperationException("Forced Ostrel Exception from SampleRunner")),
        Control("Native exception", NativeUtils.ForceNativeException),
        Control("Social login", WarnOfSocial),
        Control("Social share", WarnOfSocial),
        Control("Load scene", () => Scenes.Load(SceneTwoRunner.Path)),
    ];

    void SetPlayerId()
    {
        LogToUI("Setting User ID as: " + Sdk.Ksdid);
        // Registration may still be under way, so the id is read again and set once that has
        // completed. The navigation does not wait for this and is made ready at once.
        KestruneSDK.OnDeviceRegistrationComplete.OnCompleted(() => Sdk.SetPlayerID(Sdk.Ksdid));
        navigation.SetNavReadyState();
    }

    void TrackFtueStep()
    {
        // With nothing stored, the first press tracks step 1 + 1 = 2, and the next one step 3.
        var step = Preferences.GetInt("ftu_step", otherwise: 1) + 1;
        Analytics.TrackMilestone("FTUE step", "persistedStep " + step);
        LogToUI("[Tracking] tracking FTUE step " + step);
        // Stored last, so if tracking throws, the next press tries the same step again.
        Preferences.SetInt("ftu_step", step);
    }

    static void TrackPurchase(IAPEvent kind) => Analytics.TrackPurchase(kind,
        "sample.apples", "apple_10", 0.99m, "USD", "placeholder_receipt_data", "placeholder_transaction_id", new("item", "apple", 10));

    static void WarnOfSocial() => KSLogger.LogWarning("ENABLE_FB_TESTING scripting define is not set");
    /// <summary>
    /// Makes a new change on each call, in threes of kind, name and amount: 100 gems, 1000 credits
    /// and 2 shields.
    /// </summary>
    static EconomyChange Hoard() => new("hard", "gems", 100, "soft", "credits", 1000, "item", "shields", 2);
    /// <summary>
    /// The user state is looked up at the press, not when the button is made. The value is an
    /// object so that the age goes in as a number and the rest as text.
    /// </summary>
    static Button UserControl(string name, string key, object value) => Control(name, () => KestruneSDK.States["user"].Set(key, value));
    static Button ExchangeControl(string name, params object[] change) => Control(name, () => Analytics.TrackItemExchange(new(change)));
}
