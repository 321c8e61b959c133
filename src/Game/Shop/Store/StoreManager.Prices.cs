namespace Vorniks;

// What chests and boosts cost in credits. The live values may change a price at any time, so none is kept.
partial class StoreManager
{
    const int AutoTapMinutes = 60;

    BonusObject[] boostBonusObjects = [];

    public int goldChestCost => Remote.GetStoreParameter("goldChestCost", 100);
    public int goldChestBundleCost => Remote.GetStoreParameter("goldChestBundleCost", 1000);
    public int goldChestChestBundleNumber => Remote.GetStoreParameter("goldChestBundleNumber", 15);
    public int mysteryChestCost => Remote.GetStoreParameter("mysteryChestCost", 100);
    public int mysteryChestBundleCost => Remote.GetStoreParameter("mysteryChestBundleCost", 1000);
    public int mysteryChestBundleNumber => Remote.GetStoreParameter("mysteryChestBundleNumber", 12);
    public int legendaryChestCost => Remote.GetStoreParameter("legendaryChestCost", 300);
    public int legendaryChestBundleCost => Remote.GetStoreParameter("legendaryChestBundleCost", 1250);
    public int legendaryChestBundleNumber => Remote.GetStoreParameter("legendaryChestBundleNumber", 5);
    public int rechargeAbilitiesBundleCost => Remote.GetStoreParameter("abilitiesBundleCost", 350);
    public int abilitiesBundleNumber => Remote.GetStoreParameter("abilitiesBundleNumber", 10);
    public int autoTapBundleCost => Remote.GetStoreParameter("autoTapBundleCost", 400);
    public int autoTapBundleNumber => Remote.GetStoreParameter("autoTapBundleNumber", 24);

    /// <param name="chest">The mystery, legendary or gold chest.</param>
    public (int Count, int Price) GetChestOffer(BonusType chest, bool bundle) => chest switch
    {
        BonusType.MysteryChest => bundle ? (mysteryChestBundleNumber, mysteryChestBundleCost) : (1, mysteryChestCost),
        BonusType.LegendaryChest => bundle ? (legendaryChestBundleNumber, legendaryChestBundleCost) : (1, legendaryChestCost),
        BonusType.GoldChest => bundle ? (goldChestChestBundleNumber, goldChestBundleCost) : (1, goldChestCost),
        _ => throw new ArgumentException($"The store sells no {chest}.", nameof(chest)),
    };

    public void GenerateBoostObjects() =>
        boostBonusObjects = [BonusObject.Spawn(BonusType.ResetAbilityTimers, 1), BonusObject.Spawn(BonusType.AutoTapBoost, AutoTapMinutes)];

    public int GetBoostNumber() => boostBonusObjects.Length;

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

    public int GetBundleAmountForBonus(BonusType bonusType) => bonusType switch
    {
        BonusType.ResetAbilityTimers => abilitiesBundleNumber,
        BonusType.AutoTapBoost => autoTapBundleNumber,
        _ => 10,
    };

    BonusType BoostTypeAt(int rank) => boostBonusObjects.ElementAtOrDefault(rank)?.bonusType ?? BonusType.Invalid;
}
