namespace Kestrune;

/// <summary>
/// What the SDK asks of the system that it runs on. Answers that take time go to the callbacks of <see cref="KestruneSDK"/>, on the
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

    /// <returns>The id by which it can be cancelled.</returns>
    int ScheduleLocalNotification(string title, string message, int delayInSeconds);

    /// <summary>Takes away those that are showing.</summary>
    void ClearAllLocalNotifications();

    /// <summary>Drops those that are still to come.</summary>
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
    /// A JSON object of texts: androidId, packageName, versionName, versionCode, osVersionRelease, osVersionNumber, deviceModel,
    /// deviceBrand, deviceManufacturer, localeCountry, localeLanguage, deviceFamily.
    /// </summary>
    string GetCompleteDeviceInfo();

    /// <summary>Empty when the device has none.</summary>
    string GetAdvertisingId();

    void SubscribeToAppMessages(KestruneSDK.OnMessageDisplayedHandler onMessageReceived);
    void SubscribeToPredefinedAction(string actionName);
}

/// <param name="neg_btn_label">Empty for a dialog with one button.</param>
public sealed record DialogConfig(string title, string message, string pos_btn_label, string neg_btn_label);
