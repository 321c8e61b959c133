namespace Vorniks;

/// <summary>The special offers that are on sale, first those that the player can pay now. It hides without any.</summary>
public sealed class SpecialOffersPanel() : StoreSection("STORE_OFFERS", "hud/crown")
{
    StorePanel[] panels = [];

    public override int Rank => panels.Any(panel => CanPay(panel.Offer)) ? 0 : panels.Any(panel => IsWithinReach(panel.Offer)) ? 1 : 3;

    public override void Refresh()
    {
        var offers = Store.GetOffersOnSale().OrderByDescending(CanPay).ThenByDescending(offer => offer.activationDate).ToList();
        Active = offers.Count > 0;
        if (!panels.Select(panel => panel.Offer).SequenceEqual(offers))
        {
            foreach (var panel in panels) panel.Destroy();
            panels = [.. offers.Select(offer => Add(new StorePanel(offer)))];
        }

        foreach (var panel in panels) panel.Refresh();
    }

    static bool CanPay(SpecialOffer offer) => Store.IsWithinReach(offer.storeProductId, TimeSpan.Zero);

    static bool IsWithinReach(SpecialOffer offer) => Store.IsWithinReach(offer.storeProductId, offer.TimeLeft());
}
