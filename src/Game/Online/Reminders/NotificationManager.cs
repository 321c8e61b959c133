namespace Vorniks;

/// <summary>The way to the system's reminders. <see cref="NotificationsManager"/> decides what most of them are about.</summary>
public static class NotificationManager
{
    static INotificationPluginInterface Interface => Shared.Get<INotificationPluginInterface>();

    /// <summary>Nothing, unless the player and his system both want reminders.</summary>
    public static void ScheduleLocalNotification(string key, string title, string body, long seconds)
    {
        if (Reminders.ApplicationNotificationsEnabled && IsRegisteredForNotifications())
            Interface.ScheduleLocalNotification(key, title, body, seconds);
    }

    public static void CancelLocalNotification(string key) => Interface.CancelLocalNotification(key);

    public static bool IsRegisteredForNotifications() => Interface.IsRegisteredForNotifications();

    public static void RegisterForNotifications()
    {
        if (!IsRegisteredForNotifications()) Interface.RegisterForNotifications();
    }
}
