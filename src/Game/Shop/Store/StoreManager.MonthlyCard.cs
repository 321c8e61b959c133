namespace Vorniks;

// The monthly card pays credits on each of thirty calendar days, if the player comes to collect them.
partial class StoreManager
{
    public const int nbDaysMonthlyCard = 30;

    const string MonthlyCard = "monthlycard";

    /// <summary>The start of the card's first day; default without a card.</summary>
    public DateTime dateOfMonthlyCardPurchase;

    /// <summary>The next credits can be collected from this date on.</summary>
    public DateTime freeCreditsDate;

    bool wereCreditsWaiting;

    public bool FreeCreditsAvailable => DaysLeftFromMonthlyCard() >= 1 && freeCreditsDate <= Clock.Now;

    public string GetMonthlyCardKey() => MonthlyCard;

    /// <summary>Also true for the card's cheaper products, even after their promotion, because a purchase may arrive late.</summary>
    public bool IsMonthlyCardKey(string key) =>
        key == MonthlyCard || key.StartsWith(MonthlyCard + "_", StringComparison.Ordinal) || key == PromotedAs(MonthlyCard);

    /// <summary>Includes today.</summary>
    public int DaysLeftFromMonthlyCard() => dateOfMonthlyCardPurchase == default
        ? 0
        : Math.Clamp(nbDaysMonthlyCard - DaysBetween(dateOfMonthlyCardPurchase, Clock.Today), 0, nbDaysMonthlyCard);

    public DateTime GetNextDayDate() => Clock.Today.AddDays(1);

    /// <summary>Gives the player the card's credits for today, if they have not been collected yet.</summary>
    public void CollectDailyCredits()
    {
        if (!FreeCreditsAvailable) return;
        var credits = GetCreditsAmountForCreditsPack(MonthlyCard);
        Inventory.totalCredits += credits;
        freeCreditsDate = GetNextDayDate();
        if (DaysLeftFromMonthlyCard() == 1) dateOfMonthlyCardPurchase = default;
        Analytics.SendRewardClaimedEvent(BonusType.Credits, credits, "monthlyCard", "");
        Reminders.RefreshFreeCreditsNotification();
        NotificationCenter.PostNotification(ShopItemsChanged);
    }

    void StartMonthlyCard() => dateOfMonthlyCardPurchase = freeCreditsDate = Clock.Today;

    void UpdateMonthlyCard()
    {
        if (dateOfMonthlyCardPurchase == default) return;

        // If the clock was set back, the card's dates move back, too: the player never waits for more than a day, and no day is paid twice.
        var daysAhead = Math.Max(DaysBetween(GetNextDayDate(), freeCreditsDate), DaysBetween(Clock.Today, dateOfMonthlyCardPurchase));
        if (daysAhead > 0 && Network.IsClockTrusted)
        {
            dateOfMonthlyCardPurchase = dateOfMonthlyCardPurchase.AddDays(-daysAhead);
            if (freeCreditsDate > dateOfMonthlyCardPurchase) freeCreditsDate = freeCreditsDate.AddDays(-daysAhead);
        }

        if (FreeCreditsAvailable == wereCreditsWaiting) return;
        wereCreditsWaiting = !wereCreditsWaiting;
        NotificationCenter.PostNotification(ShopItemsChanged);
    }

    // Rounded, because a midnight that was saved in another time zone is some hours off.
    static int DaysBetween(DateTime from, DateTime to) => (int)Math.Round((to - from).TotalDays);
}
