namespace Vorniks;

/// <summary>The special offers on sale, the latest first. Hidden if there are none.</summary>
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
