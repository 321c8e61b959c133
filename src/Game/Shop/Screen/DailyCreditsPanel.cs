/*
 * Sells the monthly card and, while one runs, lets the player collect the credits of the day.
 * Refresh derives the whole look from two facts: the days left and whether credits are available.
 * OnFrame watches the same two and calls Refresh when either changes, so buying, collecting and
 * the change of day show up without further calls. Collecting therefore only changes the store's
 * state and leaves the redraw to the next frame.
 */
namespace Vorniks;

/// <summary>The monthly card: what it would give or, once bought, the days left and whether today's credits can be collected.</summary>
public sealed class DailyCreditsPanel : StoreSection
{
    readonly Label monthlyCardText = new Paragraph(null, Theme.Heading) { Colour = Theme.Highlight };
    readonly Label description = new Paragraph(null, Theme.Caption) { Colour = Colour.White };
    readonly Bar daysBar = new(Hue.Gold, 56) { Segments = StoreManager.nbDaysMonthlyCard };
    readonly SaleTag offerBadge = new(Anchor.TopLeft) { Offset = new(-6, 4) };
    readonly VipChip vipPoints = new();
    readonly ProductButton buyButton = new() { Name = "Buy monthlycard" };
    readonly Button collectButton = new(null, Hue.Gold) { Icon = Theme.Credit, Label = { Active = true } };
    readonly WaitNote dailyCreditsTime = new("COME_BACK");
    readonly Poster poster;
    /// <summary>
    /// Holds what OnFrame saw last. Anything else that Refresh should react to between two calls
    /// from the store screen has to be added here.
    /// </summary>
    Watched<(int Days, bool Waiting)> shown;

    public DailyCreditsPanel() : base("STORE_MONTHLY_CARD", "shop/monthly_card")
    {
        collectButton.Pressed = OnGetDailyCredits;
        poster = new Poster("offers/monthly_card_header", 400) { Width = 510, Children = [offerBadge] };
        var words = new Column
        {
            Grow = 1, Gap = 6, Justify = Justify.Centre, Children = [monthlyCardText, description, daysBar, vipPoints],
        };
        // The three share one place, and Refresh chooses among them. With 11 days left and nothing
        // to collect, for example, the waiting note is the one shown.
        var actions = new Widget { Height = Theme.ButtonHeight, Children = [buyButton, collectButton, dailyCreditsTime] };
        Add(new Row
        {
            Background = Theme.Card, Padding = (28, 28, 28, 32), Gap = Theme.Gap,
            Children = [poster, new Column { Grow = 1, Children = [words, actions] }],
        });
    }

    public override bool HasGift => Store.FreeCreditsAvailable;

    public override void Refresh()
    {
        var (key, days) = (Store.GetMonthlyCardKey(), Store.DaysLeftFromMonthlyCard());
        // The card counts as running from one day left. At 0 the panel returns to advertising it.
        var (daily, runs) = (Store.GetCreditsAmountForCreditsPack(key), days >= 1);
        if (runs) monthlyCardText.Bind("ACTIVE_CARD", days);
        else monthlyCardText.Bind("CREDITS_DAILY", daily, StoreManager.nbDaysMonthlyCard);
        if (runs) description.Bind("CREDITS_DAILY", daily, StoreManager.nbDaysMonthlyCard);
        else description.Compose(() => Locale.GetString("MONTHLY_CARD_DESC", Locale.NumberText(daily * StoreManager.nbDaysMonthlyCard)));
        (daysBar.Active, daysBar.Value) = (runs, (float)days / StoreManager.nbDaysMonthlyCard);
        vipPoints.Show(runs ? 0 : Store.GetVipPointsAmountForCreditsPack(key));
        buyButton.Show(key, offerBadge);
        // Has to follow buyButton.Show, which is handed this badge. The &= can hide the badge for
        // a running card but never turns it on.
        offerBadge.Active &= !runs;
        collectButton.Label.Bind("COLLECT_NUMBER", daily);
        buyButton.Active = !runs;
        collectButton.Active = HasGift;
        // The countdown makes sense only for a running card whose credits have already been taken.
        dailyCreditsTime.Active = runs && !HasGift;
    }

    protected override void OnFrame(float seconds)
    {
        if (shown.Changes((Store.DaysLeftFromMonthlyCard(), HasGift))) Refresh();
        dailyCreditsTime.Left = Clock.Until(Store.freeCreditsDate);
    }

    void OnGetDailyCredits()
    {
        // Checks again at the tap, because the button may still be visible from an earlier frame.
        // The network is asked about only if there is something to collect.
        if (!HasGift || Scene.RefusesWithoutNetwork()) return;
        Store.CollectDailyCredits();
        Sound.PlayGiftSound();
        poster.Pop(1.06f);
    }
}
