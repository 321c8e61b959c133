namespace Vorniks;

/// <summary>The special offers that are on sale, the latest first. It hides without any.</summary>
public sealed class SpecialOffersPanel() : StoreSection("STORE_OFFERS", "hud/crown")
{
    StorePanel[] panels = [];

    public override void Refresh()
    {
        var offers = Store.GetOffersOnSale().OrderByDescending(offer => offer.activationDate).ToList();
        Active = offers.Count > 0;
        if (!panels.Select(panel => panel.Offer).SequenceEqual(offers))
        {
            foreach (var panel in panels) panel.Destroy();
            panels = [.. offers.Select(offer => Add(new StorePanel(offer)))];
        }

        foreach (var panel in panels) panel.Refresh();
    }
}
