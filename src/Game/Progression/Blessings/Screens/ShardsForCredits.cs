namespace Vorniks;

/// <summary>Offers to pay missing shards with credits, one for one. <see cref="BlessingOffer.TryRoll"/> takes the credits.</summary>
public sealed class ShardsForCredits : ShortfallWindow
{
    /// <param name="handler">True if the player pays, false if the player goes to buy credits. Not called if the player declines.</param>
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
