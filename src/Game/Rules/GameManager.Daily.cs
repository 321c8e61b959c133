using static Vorniks.Modifiers;

namespace Vorniks;

// Bonuses for the first visit of each day, and credits for players who come from an older version.
partial class GameManager
{
    const string ReturnPush = "Return Push";
    const int DailyBoostMinutes = 60, WelcomeBackCredits = 2500;

    /// <summary>The next bonuses are due from this date on.</summary>
    public DateTime dailyBonusesNextDate;

    /// <summary>In seconds of play.</summary>
    public double returnPushTimeRemaining;

    public void CheckDailyBonuses()
    {
        if (!Network.IsClockTrusted || WallTimer.LeftToday(ref dailyBonusesNextDate) > TimeSpan.Zero) return;

        if (HasNode(ReturnPush)) returnPushTimeRemaining = NodeValue(ReturnPush);
        if (Vip.IsVipBonusUnlocked(BonusType.AutoAttackDaily)) Inventory.ActivateAutoTapBoost(DailyBoostMinutes);
        if (Vip.IsVipBonusUnlocked(BonusType.GoldBoostDaily)) Inventory.AddGoldBoost4(DailyBoostMinutes);
        dailyBonusesNextDate = Store.GetNextDayDate();
    }

    /// <summary>Grants the credits once, to a player who comes from an older version.</summary>
    /// <returns>True if the player got the credits.</returns>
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

    /// <summary>
    /// Whether the evolution node "Return Push" makes the hero hit harder now. It has no effect offline, though its time still runs out.
    /// </summary>
    public bool IsReturnPushActive() => returnPushTimeRemaining > 0 && HasNode(ReturnPush) && Network.IsClockTrusted;
}
