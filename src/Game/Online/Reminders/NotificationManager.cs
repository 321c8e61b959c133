namespace Vorniks;

/// <summary>Hands reminders on to the player's system. <see cref="NotificationsManager"/> decides what most of them are about.</summary>
public static class NotificationManager
{
    static INotificationPluginInterface Interface => Shared.Get<INotificationPluginInterface>();

    /// <summary>Does nothing unless both the player and the system allow reminders.</summary>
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
