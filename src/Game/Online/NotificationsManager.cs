/*
 * Holds three notification settings as plain values; its refresh methods have empty bodies, so
 * calling them schedules nothing and changes no state.
 */
namespace Vorniks;

/// <summary>Reminders on the desktop. It sends none yet.</summary>
public sealed class NotificationsManager : Manager<NotificationsManager>
{
    public bool systemNotificationRejected;

    public bool ApplicationNotificationsEnabled { get; set; }
    public bool ShowNotificationPrompt { get; set; }

    public void RefreshIdleGoldNotifications() { }
    public void RefreshSpecialEventNotification() { }
    public void RefreshFreeChestNotification() { }
}
