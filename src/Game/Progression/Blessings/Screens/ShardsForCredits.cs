namespace Vorniks;

/// <summary>Offers to pay missing shards with credits, one for one. It only asks: <see cref="BlessingOffer.TryRoll"/> takes them.</summary>
public sealed class ShardsForCredits : ShortfallWindow
{
    /// <param name="handler">Hears true when the player pays, false when he goes to buy credits, and nothing when he declines.</param>
    public void Show(double priceDifference, Action<bool> handler)
    {
        Ask("SHARDS_FOR_CREDITS", priceDifference, priceDifference, OnYes(() =>
        {
            if (Inventory.CanPay(priceDifference)) handler(true);
            else Scene.OfferCredits(VisitStore);
        }));

        void VisitStore()
        {
            handler(false);
            InventoryScreen.Instance.ShowCredits();
        }
    }

    [Template("Hud/ShardsForCredits")]
    static Widget Layout(ShardsForCredits window) => window.Question("SHARDS_SHORT_TITLE", Theme.Shard);
}
