namespace Kestrune;

/// <summary>The game's names, and the addresses and keys of the services. A field that is missing is empty.</summary>
public sealed partial class KestruneSDKConfig(Fields fields)
{
    const string Resource = "Services/KestruneSDKConfig";

    public bool SandboxMode => fields.GetValueOrDefault("_sandboxMode") is true;
    public string ConfigVersion => this["_configVersion"];
    public string ConfigKey => this["_configurationKey"];

    public string KsApiKey => this["_ksApiKey"];
    public string KsSystemId => this["_ksSystemId"];
    public string KsGameName => this["_ksGameName"];
    public string KsGameId => this["_ksGameId"];
    public string KsGameIdAbbr => this["_ksGameIdAbbr"];

    public string RegistrationEndpoint => this["_registrationEndpoint"];

    /// <summary>With the scheme, and without a slash at the end, like the next two.</summary>
    public string ApiHost => this["_apiHost"];
    public string TimeHost => this["_timeHost"];
    public string LegalHost => this["_legalHost"];

    /// <summary>The bare host of the attribution service's short links.</summary>
    public string ShortLinkHost => this["_shortLinkHost"];

    public string AdjustAppToken => this["_adjustAppTokenAndroid"];
    public string AdjustIosUniversalLinkHash => this["_adjustIosUniversalLinkHash"];
    public string AdjustAppLaunchToken => this["_adjustAppLaunchAndroid"];
    public string AdjustTutorialComplete => this["_adjustTutorialCompleteAndroid"];
    public string AdjustIapBuy => this["_adjustIapBuyAndroid"];
    public string AdjustAdEvent => this["_adjustAdEventAndroid"];
    public string AdjustCSEvent => this["_adjustCSEventAndroid"];
    public string AdjustLevelProgressEvent => this["_adjustLevelProgressEventAndroid"];
    public string AdjustCustomEvent => this["_adjustCustomEventAndroid"];

    public string HelpshiftApiKey => this["_hsApiKey"];
    public string HelpshiftDomain => this["_hsDomain"];
    public string HelpshiftAppId => this["_hsAndroidAppId"];
    public string IronSourceAppKey => this["_supersonicAppKeyAndroid"];
    public string AmplitudeApiKey => this[SandboxMode ? "_amplitudeApiKeySandbox" : "_amplitudeApiKey"];
    public string RuvelKey => this["_ruvelApiKey"];

    public string LeanplumAppId => this["_leanplumAppId"];
    public string LeanplumDevKey => this["_leanplumDevelopmentKey"];
    public string LeanplumProdKey => this["_leanplumProductionKey"];
    public string LeanplumSandboxAppId => this["_leanplumSandboxAppId"];
    public string LeanplumSandboxDevKey => this["_leanplumSandboxDevelopmentKey"];
    public string LeanplumSandboxProdKey => this["_leanplumSandboxProductionKey"];

    /// <summary>The running SDK's configuration. If there is none, all fields are empty.</summary>
    internal static KestruneSDKConfig Current => KestruneSDK.Instance.AppConfig ?? new([]);

    string this[string name] => KSUtils.TryGetString(fields, name);

    public static KestruneSDKConfig? LoadFromResources()
    {
        if (Resources.Exists(Resource) && Json.ReadObject(Resources.Text(Resource)) is { } read) return new(read);
        // KSLogger cannot be used here, because it asks the configuration whether to write.
        Log.Warning("Unable to load Kestrune SDK config from Resources - please configure before use");
        return null;
    }

    public void SetSandboxMode(bool sandboxModeOn) => fields["_sandboxMode"] = sandboxModeOn;
}
