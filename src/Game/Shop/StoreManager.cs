/*
 * Answers the game's questions about what can be bought. Chest and bundle figures are computed
 * properties: each access asks LeanplumManager by name and passes a number along with it, so
 * nothing is cached here. Offers, free credits and the monthly card get constant answers. The
 * lifecycle methods have empty bodies, so the public fields and dictionaries change only when
 * other code writes to them.
 */
namespace Vorniks;

/// <summary>What can be bought, and for how much. It sells nothing yet.</summary>
public sealed class StoreManager : Manager<StoreManager>
{
    public DateTime freeCreditsDate, dateOfMonthlyCardPurchase;
    public int DaysLeftFromMonthlyCard() => 0;
    public bool atLeastOnePurchaseMade;
    public DailySpecialsManager dailySpecials = new();
    public readonly Dictionary<string, SpecialOffer> specialOffers = [];
    public readonly Dictionary<string, int> promotionPurchases = [];

    /// <summary>In credits.</summary>
    public int goldChestCost => LeanplumManager.Instance.GetStoreParameter("goldChestCost", 100);

    /// <summary>
    /// With the numbers passed here, a bundle of 15 costs 1000, against 1500 for 15 single chests.
    /// </summary>
    public int goldChestBundleCost => LeanplumManager.Instance.GetStoreParameter("goldChestBundleCost", 1000);
    /// <summary>
    /// The lookup name says "Chest" once where the property says it twice, so a rename of the
    /// property must leave the string alone.
    /// </summary>
    public int goldChestChestBundleNumber => LeanplumManager.Instance.GetStoreParameter("goldChestBundleNumber", 15);
    public int mysteryChestCost => LeanplumManager.Instance.GetStoreParameter("mysteryChestCost", 100);
    public int mysteryChestBundleCost => LeanplumManager.Instance.GetStoreParameter("mysteryChestBundleCost", 1000);
    public int mysteryChestBundleNumber => LeanplumManager.Instance.GetStoreParameter("mysteryChestBundleNumber", 12);
    public int legendaryChestCost => LeanplumManager.Instance.GetStoreParameter("legendaryChestCost", 300);
    public int legendaryChestBundleCost => LeanplumManager.Instance.GetStoreParameter("legendaryChestBundleCost", 1250);
    public int legendaryChestBundleNumber => LeanplumManager.Instance.GetStoreParameter("legendaryChestBundleNumber", 5);
    public int abilitiesBundleNumber => LeanplumManager.Instance.GetStoreParameter("abilitiesBundleNumber", 10);
    public int autoTapBundleNumber => LeanplumManager.Instance.GetStoreParameter("autoTapBundleNumber", 24);

    /// <summary>
    /// Two bonus types follow their remote parameters. The others get a constant 10, which equals
    /// the number passed for abilities but does not move with it.
    /// </summary>
    public int GetBundleAmountForBonus(BonusType bonusType) => bonusType switch
    {
        BonusType.ResetAbilityTimers => abilitiesBundleNumber,
        BonusType.AutoTapBoost => autoTapBundleNumber,
        _ => 10,
    };

    public bool FreeCreditsAvailable => false;

    public DateTime GetNextDayDate() => Clock.Today.AddDays(1);

    public void Update(float deltaTime) { }

    public void InitializeSpecialOffers() { }
    public void Init() { }
    public void CleanupForCloudSaveLoad() { }
    public void GenerateBoostObjects() { }

    public bool CheckStarterOffer() => false;
    public bool CheckArenaOffer() => false;
    public bool CheckTierOffer(int tier) => false;
    public bool CheckXMassOffer() => false;
    public string GetStarterPackKey() => "";
    public string GetArenaPackKey() => "";
    public string GetTierPackKey(int tier) => "";
    public string GetXmassPackKey() => "";
}
