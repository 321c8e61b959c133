/*
 * Answers the SDK's native calls with what a desktop can do: alerts drawn by the game,
 * notifications fired by timers, and device facts as JSON. Alert and permission results return
 * through callbacks on KestruneSDK.Instance. The scheduling and cancelling methods share one
 * dictionary of timers, which Dispose empties. Methods with an empty body accept the call and
 * change nothing.
 */
using System.Runtime.InteropServices;

namespace Vorniks.LocalServices;

/// <summary>
/// The SDK's native side on a desktop. It reveals no device id, and has no permissions to ask for. Notifications come only while the game
/// runs, with the desktop's own icon and sound.
/// </summary>
public sealed class LocalNativeSide : INativeSide, IDisposable
{
    /// <summary>
    /// Maps a notification's id to its timer. An entry stays after its timer has fired, until one
    /// of the cancel methods removes it.
    /// </summary>
    readonly Dictionary<int, ITimer> scheduled = [];
    int lastNotificationId;

    /// <summary>Called for each message that live operations show over the game.</summary>
    internal KestruneSDK.OnMessageDisplayedHandler? MessageListener { get; private set; }

    /// <summary>Opens links with the game's own scheme in the game, and web addresses in the browser.</summary>
    public static void OpenLink(string url)
    {
        if (url.StartsWith($"ks.{KestruneSDK.Instance.AppConfig?.KsGameId}://", StringComparison.Ordinal))
            KestruneSDK.Instance.HandleDeepLinkExternal(url + "|internal");
        else Device.OpenAddress(url);
    }

    public void ShowAlert(DialogConfig config) =>
        NativeAlert.Show(config, isPositive => KestruneSDK.Instance.KSAlertCallback(isPositive ? "positive" : "negative"));

    // A timer, not a routine, because a minimised game takes no steps.
    public int ScheduleLocalNotification(string title, string message, int delayInSeconds)
    {
        // Read now, so that the callback uses the machine of the moment of scheduling and does not
        // touch Device later.
        var machine = Device.Machine;
        // The increment comes first, so the first id is 1. A negative delay counts as 0, and the
        // infinite period makes the timer fire only once.
        scheduled[++lastNotificationId] = World.Current.Setup.Clock.CreateTimer(
            _ => machine.Notify(title, message), null, TimeSpan.FromSeconds(Math.Max(0, delayInSeconds)), Timeout.InfiniteTimeSpan);
        return lastNotificationId;
    }

    public void CancelLocalNotification(int notifId)
    {
        // An unknown or already cancelled id is ignored.
        if (scheduled.Remove(notifId, out var timer)) timer.Dispose();
    }

    public void CancelAllLocalNotifications()
    {
        foreach (var timer in scheduled.Values) timer.Dispose();
        scheduled.Clear();
    }

    public void CrashWithOutOfRange() => throw new IndexOutOfRangeException("The native side was asked to fail.");

    public AndroidPermissionStatusResponse GetPermissionStatus(string permission) =>
        AndroidPermissionStatusResponse.PERMISSION_RESPONSE_GRANTED;

    public void RequestPermission(string[] permissions)
    {
        // Select is lazy, so the names are read and serialised only when the posted action joins
        // them. Two permissions give two JSON objects with a '|' between them.
        var granted = permissions.Select(name => Json.Serialize(new Fields { ["Permission"] = name, ["RawStatus"] = 0 }));
        World.Current.Post(() => KestruneSDK.Instance.KSAndroidPermissionCallback(string.Join('|', granted)));
    }

    /// <summary>
    /// The version code is the version name without its dots, so 1.4.2 becomes 142.
    /// </summary>
    public string GetCompleteDeviceInfo() => Json.Serialize(new Fields
    {
        ["androidId"] = "",
        ["packageName"] = CommonUtils.Setting("packageId"),
        ["versionName"] = Device.AppVersion,
        ["versionCode"] = Device.AppVersion.Replace(".", ""),
        ["osVersionRelease"] = Device.SystemName,
        ["osVersionNumber"] = Device.SystemName,
        ["deviceModel"] = Device.Model,
        ["deviceBrand"] = RuntimeInformation.RuntimeIdentifier,
        ["deviceManufacturer"] = "",
        ["localeCountry"] = Device.Country,
        ["localeLanguage"] = Device.Language,
        ["deviceFamily"] = "desktop",
    });

    /// <summary>
    /// Only the latest handler is kept; a second call replaces the first.
    /// </summary>
    public void SubscribeToAppMessages(KestruneSDK.OnMessageDisplayedHandler onMessageReceived) => MessageListener = onMessageReceived;

    /// <summary>
    /// Whatever its name, the action takes one argument, URL, and passes it to OpenLink, which
    /// chooses between game and browser.
    /// </summary>
    public void SubscribeToPredefinedAction(string actionName) =>
        KestruneSDK.Instance.DefineAction(new(actionName, KSActionKind.Action, new KSArgs().AddObjectKVP("URL", ""),
            arguments => OpenLink(KSUtils.TryGetString(arguments, "URL"))));

    public string GetAdvertisingId() => "";
    public string GetMessagingToken() => "";
    public bool ShouldShowRequestPermissionRationale(string permission) => false;

    public void SetSdkObjectReady() { }
    public void SetOstrelIsReady() { }
    public void SetTrackingIsReady() { }
    public void SetNotificationsIconResourceName(string resourceName) { }
    public void SetNotificationsSoundResourceName(string resourceName) { }
    public void SetCustomSoundForPushNotifications(string channelId, string channelName, string resourceName) { }
    public void ClearAllLocalNotifications() { }
    public void GotoAppSettings() { }

    public void Dispose() => CancelAllLocalNotifications();
}
