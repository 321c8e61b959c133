/*
 * Builds one card for each filled slot of the manager's current set and lays the cards out in a
 * pager. Refresh compares the array it last built from with the manager's: a new set is a new
 * array, so only then are the pages rebuilt, and otherwise the existing cards just update
 * themselves. The countdown runs separately, on each frame.
 */
namespace Vorniks;

/// <summary>The daily specials, three on a page, with the time that is left and a button that replaces them.</summary>
public sealed class DailySpecialsPanel : StoreSection
{
    const int OffersPerPage = 3;

    readonly TimerChip offerTimeLeft = new("STORE_SPECIALS_TIMER");
    readonly CreditButton refreshButton = new("STORE_REFRESH", Hue.Blue) { Width = 260, MinWidth = 0, MinHeight = 0, Height = 116 };
    DottedPager? pager;
    DailySpecialCard[] cards = [];
    BonusObject?[]? shownSet;

    public DailySpecialsPanel() : base("STORE_SPECIALS", "hud/gift")
    {
        refreshButton.Pressed = OnRefreshOffersPressed;
        Heading.Add(refreshButton);
        Add(offerTimeLeft).Margin = (0, -8);
    }

    static DailySpecialsManager Specials => Store.dailySpecials;

    public override void Refresh()
    {
        if (shownSet != Specials.offerBonusObjects) BuildPages();
        foreach (var card in cards) card.Refresh();
        refreshButton.Show(Specials.offerRefreshCreditCost);
    }

    protected override void OnFrame(float seconds) => offerTimeLeft.Left = Clock.Until(Specials.offerExpiryDate);

    void BuildPages()
    {
        shownSet = Specials.offerBonusObjects;
        // A card is given its slot number, not its position, since empty slots are skipped: with
        // slots 0, 2, 3 and 5 filled, the first page holds 0, 2 and 3, the second only 5.
        cards = [.. Enumerable.Range(0, shownSet.Length).Where(slot => shownSet[slot] != null).Select(slot => new DailySpecialCard(slot))];
        pager?.Destroy();
        pager = Add(new DottedPager([.. cards.Chunk(OffersPerPage).Select(Page)]));

        static Widget Page(DailySpecialCard[] cards) => new Grid
        {
            Columns = OffersPerPage, Gap = Theme.Gap, CellSize = new(0, DailySpecialCard.CardHeight), Margin = PageMargin, Children = cards,
        };
    }

    static void OnRefreshOffersPressed()
    {
        // Checked before the question, so that a player with too few credits is led to the credit
        // packs instead.
        if (Inventory.totalCredits < Specials.offerRefreshCreditCost)
        {
            Scene.OfferCredits(Scene.inventoryScreen.storeScreen.ScrollToCredits);
            return;
        }
        Sound.PlayInterfaceTapSound();
        Scene.ShowInfo("REFRESH_OFFERS_TITLE", "REFRESH_OFFERS_QUESTION", ConfirmationWindow.OnYes(Specials.BuyNewOffers));
    }
}
