/*
 * Passes calls on to the INativeSide that is registered in Shared, which is looked up again on
 * each call. The facts about the app and device take a longer way: Fact fetches the whole JSON
 * description, parses it and picks one string from it.
 */
using System.Net;

namespace Kestrune;

/// <summary>The SDK's access to the <see cref="INativeSide"/> that the game provides.</summary>
public static class NativeUtils
{
    internal static INativeSide Side => Shared.Get<INativeSide>();

    public static void SdkObjectReady() => Side.SetSdkObjectReady();
    public static void OstrelIsReady() => Side.SetOstrelIsReady();
    public static void TrackingIsReady() => Side.SetTrackingIsReady();
    public static void ShowNativeAlert(DialogConfig config) => Side.ShowAlert(config);
    public static string GetMessagingToken() => Side.GetMessagingToken();

    /// <summary>For testing crash reports.</summary>
    public static void ForceNativeException() => Side.CrashWithOutOfRange();

    public static string GetCompleteAndroidDeviceInfo() => Side.GetCompleteDeviceInfo();
    public static string GetGoogleAdvertisingIdSynchronous() => Side.GetAdvertisingId();
    public static string GetAndroidID() => Fact("androidId", escape: true);
    public static string GetBundleId(bool escape) => Fact("packageName", escape);
    public static string GetAppVersion(bool escape) => Fact("versionName", escape);
    public static string GetAppBuildNumber(bool escape) => Fact("versionCode", escape);

    static string Fact(string member, bool escape)
    {
        // Text that is not a JSON object is read as an empty set of fields. Nothing is cached, so
        // each fact costs a native call and a parse.
        var text = KSUtils.TryGetString(Json.ReadObject(GetCompleteAndroidDeviceInfo()) ?? [], member);
        // Escaping makes the text fit for a URL query: "1.0 beta" becomes "1.0+beta".
        return escape ? WebUtility.UrlEncode(text) : text;
    }
}
