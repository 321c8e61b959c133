namespace Vorniks;

// Purchases for credits. The credits are taken before the goods are given: a chest screen saves the game as it opens, and that save must
// contain the payment.
partial class StoreManager
{
    /// <summary>Buys the chests and opens them at once.</summary>
    /// <param name="offer">The number of chests and the price that the player was shown.</param>
    /// <returns>Whether the chests were bought.</returns>
    public bool BuyChests(BonusType chest, bool bundle, (int Count, int Price) offer)
    {
        var id = chest switch { BonusType.MysteryChest => "mysteryChest", BonusType.LegendaryChest => "legendaryChest", _ => "goldBox" };
        return Spend(offer.Price, "chest", bundle ? id + "Bundle" : id, () =>
        {
            var goods = chest == BonusType.GoldChest ? Bonuses.NewGoldChest() : BonusObject.Spawn(chest, 1);
            goods.bonusNumber *= offer.Count;
            Bonuses.Collect(goods, onlyIfLocked: false, cleanupObject: true);
            if (bundle && chest == BonusType.LegendaryChest) Bonuses.GuaranteeLegendary(offer.Count);
            Scene.OpenChests(chest, offer.Count, "store");
        });
    }

    /// <param name="price">The price that the player was shown.</param>
    /// <returns>Whether the boost was bought.</returns>
    public bool BuyBoostAtRank(int rank, bool bundle, double price)
    {
        var boost = GetCurrentBoostAtRank(rank).Clone();
        if (BonusManager.IsTimedBonus(boost.bonusType) && Scene.RefusesWithoutNetwork()) return false;
        if (boost.bonusType == BonusType.AutoTapBoost && Inventory.AutoTapBoostActive) return false;
        if (bundle) boost.bonusNumber *= GetBundleAmountForBonus(boost.bonusType);
        var id = Bonuses.BonusStringFromBonusType(boost.bonusType);
        return Spend(price, bundle ? "boostBundle" : "boost", bundle ? id + "_bundle" : id,
            () => Bonuses.Collect(boost, onlyIfLocked: false, cleanupObject: true));
    }

    /// <summary>Buys a bundle. If it costs real money, it is granted only once the platform's store has confirmed the payment.</summary>
    public void BuyBundle(Bundle bundle)
    {
        if (!bundle.IsActive()) return;
        if (bundle.storeProductId == "") Spend(bundle.priceCredits, "bundle", bundle.bundleId, bundle.Purchase);
        else LaunchInAppPurchaseWithKey(bundle.storeProductId, bundle.bundleId);
    }

    /// <summary>Takes the credits and gives the goods. If the player has too few credits, the credit packs are offered instead.</summary>
    /// <param name="itemType">Only used for analytics, like the id, the amount and the energy.</param>
    /// <returns>Whether the player has paid.</returns>
    internal static bool Spend(double price, string itemType, string itemId, Action grant, int amount = 1, long energy = 0) =>
        new CreditPurchase(() => price, paid =>
        {
            grant();
            Analytics.SendCreditsSpendEvent((long)paid, itemType, itemId, "Store", amount, energy);
            Lesson.CompleteIfPending(Lesson.SpendCredits);
            Sound.PlayPurchaseWithCreditsSound();
            NotificationCenter.PostNotification(ShopItemsChanged);
        }, Scene.inventoryScreen.storeScreen.ScrollToCredits).Buy();
}
