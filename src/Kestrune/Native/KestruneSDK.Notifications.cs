namespace Kestrune;

// Notifications that reach the player outside the game: pushed ones, and those that the device schedules.
partial class KestruneSDK
{
    const string PushPreference = "KSPushNotificationOn";

    /// <summary>Passes the payload, or null if it is not a JSON object. Nothing in the payload has been checked.</summary>
    public static event Action<Fields?> OnPushNotificationReceived { add => Push.Received += value; remove => Push.Received -= value; }

    /// <inheritdoc cref="OnPushNotificationReceived"/>
    public static event Action<Fields?> OnPushNotificationOpened { add => Push.Opened += value; remove => Push.Opened -= value; }

    public static bool IsNotificationSuppressionOn => Preferences.GetInt(PushPreference, otherwise: 1) == 0;

    static PushEvents Push => Shared.Made<PushEvents>();

    public static void SuppressNotifications(bool suppress) => Preferences.SetInt(PushPreference, suppress ? 0 : 1);

    public static void SetCustomNotificationIcon(string resourceName) => NativeUtils.Side.SetNotificationsIconResourceName(resourceName);

    public static void SetCustomLocalNotificationSound(string resourceName) =>
        NativeUtils.Side.SetNotificationsSoundResourceName(resourceName);

    public static void SetCustomPushNotificationSound(string channelId, string channelName, string resourceName) =>
        NativeUtils.Side.SetCustomSoundForPushNotifications(channelId, channelName, resourceName);

    /// <returns>The id with which the notification can be cancelled.</returns>
    public static int ScheduleLocalNotification(string title, string message, int delayInSeconds) =>
        NativeUtils.Side.ScheduleLocalNotification(title, message, delayInSeconds);

    public static void ClearAllLocalNotifications() => NativeUtils.Side.ClearAllLocalNotifications();
    public static void CancelAllLocalNotifications() => NativeUtils.Side.CancelAllLocalNotifications();
    public static void CancelLocalNotification(int notifId) => NativeUtils.Side.CancelLocalNotification(notifId);

    public void OnPushReceived(string? jsonPayload) => Push.Received?.Invoke(Json.ReadObject(jsonPayload));
    public void OnPushOpened(string? jsonPayload) => Push.Opened?.Invoke(Json.ReadObject(jsonPayload));

    sealed class PushEvents
    {
        public Action<Fields?>? Received, Opened;
    }
}
