using static Vorniks.Modifiers;

namespace Vorniks;

// What the first visit of each day gives, and the first after an older version.
partial class GameManager
{
    const string ReturnPush = "Return Push";
    const int DailyBoostMinutes = 60, WelcomeBackCredits = 2500;

    /// <summary>From when on the next bonuses are due.</summary>
    public DateTime dailyBonusesNextDate;

    /// <summary>Seconds of play.</summary>
    public double returnPushTimeRemaining;

    public void CheckDailyBonuses()
    {
        if (!Network.IsClockTrusted || WallTimer.LeftToday(ref dailyBonusesNextDate) > TimeSpan.Zero) return;

        if (HasNode(ReturnPush)) returnPushTimeRemaining = NodeValue(ReturnPush);
        if (Vip.IsVipBonusUnlocked(BonusType.AutoAttackDaily)) Inventory.ActivateAutoTapBoost(DailyBoostMinutes);
        if (Vip.IsVipBonusUnlocked(BonusType.GoldBoostDaily)) Inventory.AddGoldBoost4(DailyBoostMinutes);
        dailyBonusesNextDate = Store.GetNextDayDate();
    }

    /// <summary>Once.</summary>
    /// <returns>Whether the player was owed them.</returns>
    public bool GrantWelcomeBackCredits()
    {
        if (!oldSavePresent) return false;
        oldSavePresent = false;
        Inventory.totalCredits += WelcomeBackCredits;
        return true;
    }

    public void UpdateReturnPush(float delta)
    {
        if (returnPushTimeRemaining > 0) returnPushTimeRemaining = HasNode(ReturnPush) ? Math.Max(returnPushTimeRemaining - delta, 0) : 0;
    }

    /// <summary>Whether the hero hits harder. Offline he does not, though the time runs on.</summary>
    public bool IsReturnPushActive() => returnPushTimeRemaining > 0 && HasNode(ReturnPush) && Network.IsClockTrusted;
}
