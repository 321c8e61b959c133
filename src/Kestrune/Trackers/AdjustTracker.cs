using static Kestrune.KSSystemNames;
using TextFields = System.Collections.Generic.Dictionary<string, string?>;

namespace Kestrune;

/// <summary>Sends the attribution service the events that it counts, once the player has agreed to data collection.</summary>
sealed class AdjustTracker
{
    const int LongestTokenWithoutLink = 5;

    readonly Backlog sendings = new();

    static IAttribution Service => Shared.Get<IAttribution>();
    static KestruneSDKConfig Config => KestruneSDKConfig.Current;

    public void Initialize()
    {
        var isProduction = KestruneSDK.Instance is { IsTestDevice: false, SandboxMode: false };
        ConsentHelper.Data.OnGiven += () =>
        {
            Service.Start(new(Config.AdjustAppToken, isProduction, AttributionChangedCallback));
            KestruneSDK.States[KSDataState.STATE_DEVICE].Set("device_id_adjust", Service.DeviceId);
            sendings.Open();
        };
    }

    public void TrackAppLaunch() =>
        TrackAdjustEvent(Config.AdjustAppLaunchToken, null, Prop_Lifecycle_IsFirstLaunch, KestruneSDK.Instance.IsFirstLaunch);

    public void TrackTutorialComplete() => TrackAdjustEvent(Config.AdjustTutorialComplete, null);

    public void TrackIAP(IAPEvent trackingType, double localRevenue, string? currencyCode, string sku, string? transactionId)
    {
        if (KSDeviceInfo.IsTestflightBuild || KestruneSDK.Instance.IsTestDevice) return;
        if (trackingType is not (IAPEvent.Success or IAPEvent.SuccessAutoDetermineTestMode)) return;
        var built = BuildAdjustEvent(Config.AdjustIapBuy, null, Prop_Iap_Sku, sku, Prop_Iap_TransactionId, transactionId);
        sendings.Add(() => Service.Track(built with { Revenue = (localRevenue, currencyCode), TransactionId = transactionId }));
    }

    public void TrackAdEvent(AdEvent adEvent, AdType adType, string adLocation)
    {
        AdEvent? counted = (adEvent, adType) switch
        {
            (AdEvent.DidShow, _) => AdEvent.ad_view,
            (AdEvent.WasRewarded, _) or (AdEvent.WasClosed, AdType.Interstitial) => AdEvent.ad_completed,
            (AdEvent.WasClosed, _) => AdEvent.WasClosed,
            _ => null,
        };
        if (counted == null) return;
        TrackAdjustEvent(Config.AdjustAdEvent, null,
            Prop_Event_Name_Sub, KSUtils.ToLowerString(counted), Prop_Ad_Type, KSUtils.ToLowerString(adType), Prop_Ad_Location, adLocation);
    }

    public void TrackCustomerServiceAction(KestruneSDK.CSEventNames action) =>
        TrackAdjustEvent(Config.AdjustCSEvent, null, Prop_Event_Name_Sub, action);

    public void TrackLevelProgressEvent(string levelName) =>
        TrackAdjustEvent(Config.AdjustLevelProgressEvent, null, Prop_Current_Level, levelName);

    public void TrackCustomEvent(string eventName, TextFields eventData) =>
        TrackAdjustEvent(Config.AdjustCustomEvent, eventData, Prop_Event_Name_Sub, eventName);

    /// <summary>The event is built only when it is sent, and contains the time of that moment.</summary>
    void TrackAdjustEvent(string token, TextFields? custom, params object?[] attributes)
    {
        if (!World.Current.IsUnseen) sendings.Add(() => Service.Track(BuildAdjustEvent(token, custom, attributes)));
    }

    static AttributionEvent BuildAdjustEvent(string token, TextFields? custom, params object?[] attributes)
    {
        var (sdk, user) = (KestruneSDK.Instance, KestruneSDK.States[KSDataState.STATE_USER]);
        var common = KSUtils.Attributes(
            Prop_Build_GameVersionBuild, KSDeviceInfo.GameBuildNumber, Prop_Build_GameVersion, KSDeviceInfo.GameVersion,
            Prop_Device_Install_Key, KSDeviceInfo.InstallId, Prop_Device_Ksdid, sdk.Ksdid, Prop_Device_Test_Device, sdk.IsTestDevice,
            Prop_Device_LocalTime, KSTimeKeeper.Local,
            Prop_Device_ServerTime, KSTimeKeeper.ServerTimeReady.Completed ? KSTimeKeeper.Server : null,
            "game_source_store", KSDeviceInfo.SourceStore,
            Prop_Connectivity_FacebookId, user["user_id_facebook"], Prop_Connectivity_GamecenterId, user["user_id_gamecenter"],
            Prop_Device_AndroidAId, user["device_aid"], Prop_Connectivity_GooglPlayId, user["user_id_googleplay"]);
        var parameters = custom ?? [];
        foreach (var (key, value) in common.Concat(KSUtils.Attributes(attributes))) parameters[key] = value.ToString();
        return new(token, parameters.Where(entry => !string.IsNullOrEmpty(entry.Value))
            .ToDictionary(entry => entry.Key, entry => Uri.EscapeDataString(entry.Value!)));
    }

    static void AttributionChangedCallback(Attribution found)
    {
        KestruneSDK.States[KSDataState.STATE_ATTRIBUTION].Set(postChanges: false,
            "attribution_adid", found.Adid, "attribution_network", found.Network, "attribution_ad_group", found.AdGroup,
            "attribution_campaign", found.Campaign, "attribution_creative", found.Creative, "attribution_click_label", found.ClickLabel,
            "attribution_tracker_name", found.TrackerName, "attribution_tracker_token", found.TrackerToken);
        if (found.TrackerToken is not { Length: > LongestTokenWithoutLink } token) return;
        Log.Info($"The attribution has a tracker token of {token.Length} characters.");
        KestruneSDK.Analytics.TrackDeepLink(isConsumed: false, new(KSDeepLink.LinkSource.Deferred, token));
    }
}
