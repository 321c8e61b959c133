namespace Vorniks;

/// <summary>Shows reminders on the player's system. At most one is pending for each key.</summary>
public interface INotificationPluginInterface
{
    void ScheduleLocalNotification(string key, string title, string body, long seconds);
    void CancelLocalNotification(string key);

    /// <summary>The system answers through <see cref="GameplayScene.OnRegisterUserNotificationSettings"/>.</summary>
    void RegisterForNotifications();

    bool IsRegisteredForNotifications();
}
