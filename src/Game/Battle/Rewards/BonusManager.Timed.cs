namespace Vorniks;

// What waits for the player's clock: percentages that last some minutes, and the free chest.
partial class BonusManager
{
    const string TimedBoostChanged = "timedBoostChanged", ShopItemsChanged = "shopItemsChanged";

    /// <summary>In percent.</summary>
    public readonly Dictionary<BonusType, double> timedBonusValues = [];

    public readonly Dictionary<BonusType, DateTime> timedBonusExpiryDates = [];
    public bool freeChestAvailable;

    /// <summary><see cref="DateTime.MinValue"/> while no timer runs.</summary>
    public DateTime freeChestDate;

    /// <summary>Reads half of what was set while the VIP perk for it is owned.</summary>
    public TimeSpan freeChestWaitTime
    {
        get => VipManager.Instance.IsVipBonusUnlocked(BonusType.FasterFreeChest) ? TimeSpan.FromTicks(field.Ticks / 2) : field;
        set;
    }

    public bool IsTimedBonusActive(BonusType type) =>
        timedBonusExpiryDates.TryGetValue(type, out var expiry) && expiry > Clock.Now && !NetworkWatcher.Instance.IsTimeTampered();

    /// <summary><see cref="DateTime.MinValue"/> for a bonus that does not run.</summary>
    public DateTime GetExpirationTime(BonusType type) => timedBonusExpiryDates.GetValueOrDefault(type);

    public void UpdateTimedBonuses()
    {
        var running = timedBonusExpiryDates.Count;
        foreach (var (type, expiry) in timedBonusExpiryDates)
        {
            if (expiry >= Clock.Now) continue;
            Log.Info($"Timed bonus expired:{type}");
            timedBonusExpiryDates.Remove(type);
        }
        if (timedBonusExpiryDates.Count < running) NotificationCenter.PostNotification(TimedBoostChanged);
        DailyAdsManager.Instance.UpdateTimers();
    }

    public void UpdateFreeChestTimers()
    {
        if (freeChestAvailable || !NetworkWatcher.Instance.IsClockTrusted) return;
        if (WallTimer.Left(ref freeChestDate, freeChestWaitTime) >= TimeSpan.Zero) return;
        if (freeChestDate == DateTime.MinValue)
        {
            freeChestDate = Clock.Now + freeChestWaitTime;
            NotificationsManager.Instance.RefreshFreeChestNotification();
        }
        else
        {
            freeChestAvailable = true;
            NotificationCenter.PostNotification(ShopItemsChanged);
        }
    }

    void Extend(BonusType type, double minutes)
    {
        var (expiry, now) = (GetExpirationTime(type), Clock.Now);
        timedBonusExpiryDates[type] = (expiry > now ? expiry : now).AddMinutes(minutes);
        NotificationCenter.PostNotification(TimedBoostChanged);
    }
}
