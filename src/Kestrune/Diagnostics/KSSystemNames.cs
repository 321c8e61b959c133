/*
 * Fixes the texts of event names, record keys and preference keys as constants, so that code
 * writing a value and code reading it agree on the same string.
 */
namespace Kestrune;

/// <summary>Names that the publisher's systems and the player's preferences rely on, spelling mistakes included.</summary>
public static class KSSystemNames
{
    public const string Event_AppLaunch = "app_launch";

    public const string Prop_Connectivity_FacebookId = "facebook_id", Prop_Connectivity_GamecenterId = "gamecenter_id";
    public const string Prop_Connectivity_GooglPlayId = "googleplay_id";
    public const string Prop_Build_GameVersion = "app_version", Prop_Build_GameVersionBuild = "app_version_build";
    /// <summary>
    /// RegistrationData and RegistrationResponse spell these keys as literals of their own, so a
    /// change here does not reach their JSON.
    /// </summary>
    public const string Prop_Device_Ksdid = "ksdid", Prop_Device_Install_Key = "install_key", Prop_Device_Test_Device = "test_device";
    public const string Prop_Device_AndroidAId = "andi", Prop_Device_LocalTime = "local_time", Prop_Device_ServerTime = "server_time";
    public const string Prop_Lifecycle_IsFirstLaunch = "is_first_launch";
    public const string Prop_Event_Name_Sub = "evtname_sub", Prop_Current_Level = "current_level";
    public const string Prop_Iap_Sku = "sku", Prop_Iap_TransactionId = "transaction_id";
    public const string Prop_Ad_Type = "ad_type", Prop_Ad_Location = "ad_location";

    /// <summary>
    /// A value saved under an old key is no longer found once the text here changes.
    /// </summary>
    public const string Prefs_InstallId = "kestrune.sdk.install_id", Prefs_PreviouslyLaunched = "kestrune.sdk.game_previously_lanched";
}
