namespace Kestrune;

/// <summary>
/// Everything that the SDK needs from the operating system. Answers that take time go to the callbacks of <see cref="KestruneSDK"/>, on the
/// game's thread.
/// </summary>
public interface INativeSide
{
    void SetSdkObjectReady();
    void SetOstrelIsReady();
    void SetTrackingIsReady();

    /// <summary>Answered through <see cref="KestruneSDK.KSAlertCallback"/>.</summary>
    void ShowAlert(DialogConfig config);

    void SetNotificationsIconResourceName(string resourceName);
    void SetNotificationsSoundResourceName(string resourceName);
    void SetCustomSoundForPushNotifications(string channelId, string channelName, string resourceName);

    /// <returns>The id with which the notification can be cancelled.</returns>
    int ScheduleLocalNotification(string title, string message, int delayInSeconds);

    /// <summary>Removes the notifications that are on the screen.</summary>
    void ClearAllLocalNotifications();

    /// <summary>Cancels the notifications that have not been shown yet.</summary>
    void CancelAllLocalNotifications();
    void CancelLocalNotification(int notifId);

    string GetMessagingToken();
    void CrashWithOutOfRange();

    AndroidPermissionStatusResponse GetPermissionStatus(string permission);

    /// <summary>Answered through <see cref="KestruneSDK.KSAndroidPermissionCallback"/>.</summary>
    void RequestPermission(string[] permissions);
    bool ShouldShowRequestPermissionRationale(string permission);
    void GotoAppSettings();

    /// <summary>
    /// Returns a JSON object with these strings: androidId, packageName, versionName, versionCode, osVersionRelease, osVersionNumber,
    /// deviceModel, deviceBrand, deviceManufacturer, localeCountry, localeLanguage, deviceFamily.
    /// </summary>
    string GetCompleteDeviceInfo();

    /// <summary>Returns an empty string if the device has no such id.</summary>
    string GetAdvertisingId();

    void SubscribeToAppMessages(KestruneSDK.OnMessageDisplayedHandler onMessageReceived);
    void SubscribeToPredefinedAction(string actionName);
}

/// <param name="neg_btn_label">Empty for a dialog with one button.</param>
public sealed record DialogConfig(string title, string message, string pos_btn_label, string neg_btn_label);
