namespace Vorniks;

/// <summary>Reminds players of what is waiting for them in the game, if they have switched reminders on.</summary>
public sealed class NotificationsManager : Manager<NotificationsManager>
{
    const string Title = "Vorniks";

    static readonly (string Key, string TextKey, int Days)[] IdleGold =
        [("idleGold2d", "NOTIF_IDLE_2DAYS", 2), ("idleGold7d", "NOTIF_IDLE_7DAYS", 7)];

    public bool systemNotificationRejected;

    // Cancels the reminders that the game had scheduled before a reload.
    public NotificationsManager() => ApplicationNotificationsEnabled = false;

    public bool ApplicationNotificationsEnabled
    {
        get;
        set
        {
            field = value;
            if (!value) CancelAll();
            else if (IsRegisteredForNotifications()) RefreshTimedNotifications();
            else RegisterForNotifications();
        }
    }

    public bool ShowNotificationPrompt
    {
        get;
        set => field = value && !systemNotificationRejected;
    }

    public bool IsRegisteredForNotifications() => NotificationManager.IsRegisteredForNotifications();
    public void RegisterForNotifications() => NotificationManager.RegisterForNotifications();

    public void RegisterResponseReceived(bool allowed)
    {
        systemNotificationRejected = !allowed;
        if (allowed) RefreshTimedNotifications();
        else ApplicationNotificationsEnabled = false;
    }

    /// <summary>Also called whenever the game has been loaded, because a desktop forgets the reminders when the game is closed.</summary>
    public void RefreshTimedNotifications()
    {
        RefreshFreeChestNotification();
        RefreshFreeCreditsNotification();
        RefreshSpecialEventNotification();
    }

    public void RefreshFreeChestNotification() => Refresh("freeChest", "NOTIF_FREE_CHEST", Bonuses.freeChestDate);

    public void RefreshFreeCreditsNotification() => Refresh("freeCredits", "NOTIF_FREE_CREDITS",
        Store is var store && store.DaysLeftFromMonthlyCard() >= 1 ? store.freeCreditsDate : null, hoursLater: 18);

    public void RefreshSpecialEventNotification() =>
        Refresh("specialEvent", "NOTIF_SPECIAL_EVENT", Fugitives.nextEventDate, hoursLater: 14);

    public void RefreshTournamentNotification() => Refresh("tournament", "NOTIF_TOURNAMENT", Arena.currentTournament?.startDate);

    /// <summary>Call this when the player leaves.</summary>
    public void RefreshIdleGoldNotifications()
    {
        CancelIdleGoldNotifications();
        foreach (var (key, textKey, days) in IdleGold)
        {
            var gold = CommonUtils.FormatNumber(Game.GetBonusForMinimizedTime(Clock.UtcNow.AddDays(-days)), true);
            NotificationManager.ScheduleLocalNotification(key, Title, Locale.GetString(textKey, gold), days * TimeSpan.SecondsPerDay);
        }
    }

    /// <summary>
    /// Call this when the player is back. Otherwise a game that runs for days would ask the player to return while they are playing.
    /// </summary>
    public void CancelIdleGoldNotifications()
    {
        foreach (var reminder in IdleGold) NotificationManager.CancelLocalNotification(reminder.Key);
    }

    static void Refresh(string key, string textKey, DateTime? date, int hoursLater = 0)
    {
        NotificationManager.CancelLocalNotification(key);
        if (date is not { } start) return;
        var delay = WallTimer.Left(ref start, TimeSpan.MaxValue) + TimeSpan.FromHours(hoursLater);
        if (delay >= TimeSpan.Zero)
            NotificationManager.ScheduleLocalNotification(key, Title, Locale.GetString(textKey), (long)delay.TotalSeconds);
    }

    void CancelAll()
    {
        foreach (var key in (string[])["specialEvent", "freeChest", "freeCredits", "tournament"])
            NotificationManager.CancelLocalNotification(key);
        CancelIdleGoldNotifications();
    }
}
