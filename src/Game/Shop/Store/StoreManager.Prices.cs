/*
 * Looks up chest prices, bundle prices and bundle sizes in the remote store parameters on every
 * access. Boosts are addressed by rank, their index in an array that stays empty until
 * GenerateBoostObjects runs. A rank is turned into a bonus type, whose single price comes from the
 * daily specials manager and whose bundle price comes from the parameters here. Two reads can
 * differ, so the purchase methods take the price that the player was shown.
 */
namespace Vorniks;

// The prices of chests and boosts in credits. The live values may change them at any time, so they are not cached.
partial class StoreManager
{
    const int AutoTapMinutes = 60;

    BonusObject[] boostBonusObjects = [];

    public int goldChestCost => Remote.GetStoreParameter<int>("goldChestCost");
    public int goldChestBundleCost => Remote.GetStoreParameter<int>("goldChestBundleCost");
    public int goldChestChestBundleNumber => Remote.GetStoreParameter<int>("goldChestBundleNumber");
    public int mysteryChestCost => Remote.GetStoreParameter<int>("mysteryChestCost");
    public int mysteryChestBundleCost => Remote.GetStoreParameter<int>("mysteryChestBundleCost");
    public int mysteryChestBundleNumber => Remote.GetStoreParameter<int>("mysteryChestBundleNumber");
    public int legendaryChestCost => Remote.GetStoreParameter<int>("legendaryChestCost");
    public int legendaryChestBundleCost => Remote.GetStoreParameter<int>("legendaryChestBundleCost");
    public int legendaryChestBundleNumber => Remote.GetStoreParameter<int>("legendaryChestBundleNumber");
    public int rechargeAbilitiesBundleCost => Remote.GetStoreParameter<int>("abilitiesBundleCost");
    public int abilitiesBundleNumber => Remote.GetStoreParameter<int>("abilitiesBundleNumber");
    public int autoTapBundleCost => Remote.GetStoreParameter<int>("autoTapBundleCost");
    public int autoTapBundleNumber => Remote.GetStoreParameter<int>("autoTapBundleNumber");

    /// <param name="chest">The mystery, legendary or gold chest.</param>
    public (int Count, int Price) GetChestOffer(BonusType chest, bool bundle) => chest switch
    {
        BonusType.MysteryChest => bundle ? (mysteryChestBundleNumber, mysteryChestBundleCost) : (1, mysteryChestCost),
        BonusType.LegendaryChest => bundle ? (legendaryChestBundleNumber, legendaryChestBundleCost) : (1, legendaryChestCost),
        BonusType.GoldChest => bundle ? (goldChestChestBundleNumber, goldChestBundleCost) : (1, goldChestCost),
        _ => throw new ArgumentException($"The store sells no {chest}.", nameof(chest)),
    };

    /// <summary>
    /// The order fixes the ranks: 0 resets the ability timers, 1 is auto tap.
    /// </summary>
    public void GenerateBoostObjects() =>
        boostBonusObjects = [BonusObject.Spawn(BonusType.ResetAbilityTimers, 1), BonusObject.Spawn(BonusType.AutoTapBoost, AutoTapMinutes)];

    public int GetBoostNumber() => boostBonusObjects.Length;

    /// <summary>
    /// Throws if the rank is out of range, unlike BoostTypeAt. The result is the array's own
    /// object, so clone it before changing it, as BuyBoostAtRank does before it multiplies the
    /// amount for a bundle.
    /// </summary>
    public BonusObject GetCurrentBoostAtRank(int rank) => boostBonusObjects[rank];

    public double GetCostForBonusType(BonusType type, UpgradableObject? item = null) => dailySpecials.GetCostForBonusType(type, item);

    public double GetBoostCostAtRank(int rank) => GetCostForBonusType(BoostTypeAt(rank));

    public double GetBoostBundleCostAtRank(int rank) => GetBundleCostForBonusType(BoostTypeAt(rank));

    public double GetBundleCostForBonusType(BonusType bonusType) => bonusType switch
    {
        BonusType.ResetAbilityTimers => rechargeAbilitiesBundleCost,
        BonusType.AutoTapBoost => autoTapBundleCost,
        _ => 0,
    };

    /// <summary>
    /// A factor for the boost's own amount, not a total: with an autoTapBundleNumber of 3, a bundle
    /// of the 60-minute boost gives 180 minutes.
    /// </summary>
    public int GetBundleAmountForBonus(BonusType bonusType) => bonusType switch
    {
        BonusType.ResetAbilityTimers => abilitiesBundleNumber,
        BonusType.AutoTapBoost => autoTapBundleNumber,
        _ => 10,
    };

    /// <summary>
    /// Invalid for a rank outside the array, which makes the bundle cost 0 instead of throwing.
    /// </summary>
    BonusType BoostTypeAt(int rank) => boostBonusObjects.ElementAtOrDefault(rank)?.bonusType ?? BonusType.Invalid;
}
