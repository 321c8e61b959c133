/*
 * Gathers facts about the device, the build and the game for analytics. SetDeviceInfo asks the
 * native side for a JSON record and for the advertising id, and keeps both in one shared Known
 * object. The native properties look their values up there on each read, so they stay null until
 * it has run. It then copies them, together with settings of the SDK and the configuration, into
 * two analytics states.
 */
using System.Reflection;

namespace Kestrune;

/// <summary>Information about the device and the build. Everything that comes from the native side is null until the SDK starts.</summary>
public static class KSDeviceInfo
{
    public const string Platform = "Android", SourceStore = "googleplay";

    public static string? BundleId => Native("packageName");
    public static string? GameVersion => Native("versionName");
    public static string? GameBuildNumber => Native("versionCode");
    public static string? Language => Native("localeLanguage");
    public static string? Country => Native("localeCountry");
    public static string? OSVersion => Native("osVersionNumber");
    public static string? Family => Native("deviceFamily");
    public static string? Make => Native("deviceBrand");
    public static string? AndroidId => Native("androidId");

    /// <summary>The advertising id.</summary>
    public static string? Gaid => Shared.Find<Known>()?.Gaid;

    public static bool IsTestflightBuild => false;
    public static string DeviceName => Device.Name;
    public static string DeviceModel => Device.Model;

    /// <summary>Created on first use, and lost if the player's folder is deleted.</summary>
    public static string InstallId => KSLocalData.GetLocalGuidWithKey(KSSystemNames.Prefs_InstallId);

    /// <summary>Gets the data from the native side, and copies it to the analytics states "device" and "game".</summary>
    public static void SetDeviceInfo()
    {
        // A record that cannot be read is replaced by an empty one, so the native properties stay
        // null and the start goes on.
        var record = Json.ReadObject(Ask(NativeUtils.GetCompleteAndroidDeviceInfo));
        // This must come before the states are filled, because Language, Gaid and the other native
        // properties used below read from it.
        Shared.Set(new Known(record ?? [], Ask(NativeUtils.GetGoogleAdvertisingIdSynchronous)));
        var (sdk, config) = (KestruneSDK.Instance, KestruneSDKConfig.Current);
        // Names and values alternate, so add or remove them in pairs. device_locale gets the
        // language's English name, such as Spanish.
        KestruneSDK.States[KSDataState.STATE_DEVICE].Set(postChanges: false,
            "device_language", Language, "device_locale", LanguageHelper.SystemLanguageName, "device_country", Country,
            "device_platform_name", Platform, "device_platform_version", OSVersion, "device_model", DeviceModel,
            "device_is_test", sdk.IsTestDevice, "device_make", Make, "device_family", Family,
            "device_gaid", Gaid, "device_aid", AndroidId, "device_id_install", InstallId);
        // The game's names and ids are empty if no configuration is loaded by now. game_build_id
        // is the assembly's module version id, written as 32 hexadecimal digits.
        KestruneSDK.States[KSDataState.STATE_GAME].Set(postChanges: false,
            "game_useragent_name", KSSDKVersion.name, "game_useragent_version", KSSDKVersion.version,
            "game_version_name", GameVersion, "game_version_code", GameBuildNumber, "game_package", BundleId,
            "game_environment", sdk.SandboxMode ? "sandbox" : "production", "game_is_testflight", IsTestflightBuild,
            "game_install_mode", "unknown", "game_source_store", SourceStore,
            "game_name", config.KsGameName, "game_id_system", config.KsSystemId, "game_id", config.KsGameId,
            "game_id_abbr", config.KsGameIdAbbr, "game_engine", "ostrel", "game_engine_version", Device.AppVersion,
            "game_build_id", Assembly.GetExecutingAssembly().ManifestModule.ModuleVersionId.ToString("N"));
    }

    /// <summary>
    /// A member that the record holds as anything but a string, such as a number, gives null too.
    /// </summary>
    static string? Native(string member) => Shared.Find<Known>()?.Record.GetValueOrDefault(member) as string;

    // The game must start even if the device does not answer.
    static string Ask(Func<string> native)
    {
        // A failed call gives an empty string, so Gaid is empty after a failure but null before
        // the start.
        try
        {
            return native();
        }
        catch (Exception fault)
        {
            KSLogger.LogError($"{native.Method.Name} failed: {fault}");
            return "";
        }
    }

    sealed record Known(Fields Record, string Gaid);
}
