/*
 * Turns the Base64 JSON key into the flat fields that the class's properties read.
 * InitFromConfigKeyString decodes the key, then follows two tables that pair a field name with its
 * place in the JSON, and Walk takes each route down through the nested objects. The
 * live-operations table goes through GetValue, which also logs a missing value. IsValid and
 * ToString read the finished fields back through the properties, so they are of use only after the
 * fields have been filled.
 */
namespace Kestrune;

// Creates a configuration from the publisher's key. A running game never does this.
partial class KestruneSDKConfig
{
    /// <summary>
    /// Each field name must match the one that its property reads. Nothing checks the pairing, and
    /// a wrong route is not logged. Routes are split at each slash, so the name of a JSON member
    /// listed here cannot contain one.
    /// </summary>
    static readonly (string Field, string Route)[] Routes =
    [
        ("_configVersion", "config_version"), ("_ksApiKey", "ks_api_key"), ("_registrationEndpoint", "registration_endpoint"),
        ("_adjustIosUniversalLinkHash", "attribution/adjust_ios/universal_link_hash"),
        .. AttributionRoutes("Ios"), .. AttributionRoutes("Android"),
        ("_hsApiKey", "customersupport/api_key"), ("_hsDomain", "customersupport/domain"),
        ("_hsAndroidAppId", "customersupport/app_id/android"), ("_hsIosAppId", "customersupport/app_id/ios"),
        ("_amplitudeApiKeySandbox", "analytics/amplitude/sandbox_api_key"), ("_amplitudeApiKey", "analytics/amplitude/api_key"),
        ("_ruvelApiKey", "other/ruvel/api_key"),
        ("_supersonicAppKeyAndroid", "ads/supersonic/app_key/android"), ("_supersonicAppKeyIos", "ads/supersonic/app_key/ios"),
    ];

    /// <summary>
    /// Only the last step is listed, because all of these lie under crm, then leanplum, in the
    /// JSON.
    /// </summary>
    static readonly (string Field, string Name)[] LiveOperationsNames =
    [
        ("_leanplumAppId", "app_id"), ("_leanplumDevelopmentKey", "dev_key"), ("_leanplumProductionKey", "prod_key"),
        ("_leanplumSandboxAppId", "sandbox_app_id"), ("_leanplumSandboxDevelopmentKey", "sandbox_dev_key"),
        ("_leanplumSandboxProductionKey", "sandbox_prod_key"),
    ];

    /// <summary>Logs an error if the configuration is not valid.</summary>
    public bool IsValid
    {
        get
        {
            // The token checked is the Android one, so a missing iOS token does not make the
            // configuration invalid. Each read of an invalid configuration logs it again.
            if (KsApiKey != "" && AdjustAppToken != "") return true;
            KSLogger.LogError($"Config is invalid:\n{this}");
            return false;
        }
    }

    /// <summary>Fills the configuration from the publisher's key, in sandbox mode. A key that cannot be read changes nothing.</summary>
    public void InitFromConfigKeyString(GameConfigInfo configInfo)
    {
        // This check must stay ahead of the first write, or a rejected key would leave the fields
        // half replaced.
        if (Json.ReadObject(Base64Text.Decode(configInfo.configKey)) is not { } json)
        {
            KSLogger.LogError("ConfigKey parsing failed - please check that you've entered a valid key during setup");
            return;
        }
        SetSandboxMode(true);
        fields["_sdkVersionAtConfigTime"] = KSSDKVersion.version;
        fields["_ksSystemId"] = configInfo.systemId;
        fields["_ksGameName"] = configInfo.gameName;
        fields["_ksGameId"] = configInfo.gameId;
        fields["_ksGameIdAbbr"] = configInfo.gameIdAbbr;
        // The key is kept as it came, still in Base64, so that ConfigKey can give it back.
        fields["_configurationKey"] = configInfo.configKey;
        // A route that leads nowhere stores null over the earlier value, so nothing from a
        // previous key is left in these fields.
        foreach (var (name, route) in Routes) fields[name] = Walk(json, route.Split('/'));
        foreach (var (name, member) in LiveOperationsNames) fields[name] = GetValue(json, "crm", "leanplum", member);
    }

    /// <summary>Lists the configuration for the log. Credentials are masked, and only show whether they are set.</summary>
    public override string ToString() => $"""
        adjust app token: {Masked(AdjustAppToken)}
        adjust app_launch: {AdjustAppLaunchToken}
        adjust tutorial_complete: {AdjustTutorialComplete}
        adjust iap_buy: {AdjustIapBuy}
        adjust view_ad: {AdjustAdEvent}
        adjust cs_event: {AdjustCSEvent}
        adjust level_progress_event: {AdjustLevelProgressEvent}
        adjust custom_event: {AdjustCustomEvent}
        hs api key: {Masked(HelpshiftApiKey)}
        hs domain: {HelpshiftDomain}
        hs app id: {HelpshiftAppId}
        ironsource app key: {Masked(IronSourceAppKey)}
        ks api key: {Masked(KsApiKey)}
        ks system id: {KsSystemId}
        ks game name: {KsGameName}
        ks game id: {KsGameId}
        ks game id abbr: {KsGameIdAbbr}
        amplitude api key:{Masked(AmplitudeApiKey)}
        """;

    /// <summary>
    /// Null from Walk means that a step or the value was missing, and is logged. A route that ends
    /// on an object gives an empty string without a log.
    /// </summary>
    static string GetValue(Fields json, params string[] route)
    {
        if (Walk(json, route) is { } text) return text;
        KSLogger.LogError("could not reach desired json depth");
        return "";
    }

    static string? Walk(object? node, string[] route)
    {
        // Once a member is missing or a step is not an object, node becomes null and stays null to
        // the end, so short or odd JSON does not throw. For customersupport/app_id/android the
        // loop goes from the root through two inner objects to the value.
        foreach (var member in route) node = (node as Fields)?.GetValueOrDefault(member);
        return node is Fields ? "" : node?.ToString();
    }

    /// <summary>
    /// For "Ios" the first pair is _adjustAppTokenIos and attribution/adjust_ios/app_token: the
    /// field keeps the platform's capital, and the route has it in lower case.
    /// </summary>
    static IEnumerable<(string, string)> AttributionRoutes(string platform)
    {
        (string Field, string Name)[] tokens =
        [
            ("AppToken", "app_token"), ("AppLaunch", "app_launch"), ("TutorialComplete", "tutorial_complete"), ("IapBuy", "iap_buy"),
            ("AdEvent", "ad_event"), ("CSEvent", "cs_event"), ("LevelProgressEvent", "level_progress_event"),
            ("CustomEvent", "custom_event"),
        ];
        var member = "adjust_" + platform.ToLowerInvariant();
        return tokens.Select(token => ($"_adjust{token.Field}{platform}", $"attribution/{member}/{token.Name}"));
    }

    static string Masked(string credential) => credential == "" ? "" : "***";
}
