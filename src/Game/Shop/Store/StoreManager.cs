namespace Vorniks;

/// <summary>Everything that can be bought, and the prices. This file has the catalogue of products for real money.</summary>
public sealed partial class StoreManager : Manager<StoreManager>
{
    public const string StoreInitialized = "storeInitialized", ShopItemsChanged = "shopItemsChanged", OnPurchase = "onPurchase";
    public const int CreditPackCount = 6;

    /// <summary>There are many dates and conditions to check, and they change slowly, so this is done only four times a second.</summary>
    public const int StepsBetweenChecks = 15;

    const string UnknownPrice = "???";

    static readonly (string ItemId, string Key)[] PremiumItemPurchaseIds =
    [
        ("Extra Weapon 1", "weapontier1"), ("Extra Weapon 2", "weaponarena1"), ("Extra Weapon 3", "weapontier2"),
        ("Extra Weapon 4", "weapontier3"), ("Extra Weapon 5", "weapontier4"),
        ("Extra Armor 1", "armortier1"), ("Extra Armor 2", "armorarena1"), ("Extra Armor 3", "armortier2"),
        ("Extra Armor 4", "armortier3"), ("Extra Armor 5", "armortier4"),
    ];

    public DailySpecialsManager dailySpecials = new();

    readonly Dictionary<string, StoreProduct> inAppPurchases = [];
    readonly Dictionary<string, int> creditAmountForPurchase = [], vipPointsAmountForPurchase = [];
    long stepsSinceInit;

    public StoreManager() => Observe("remote_resource_refresh", () => dailySpecials.OnRemoteValuesChanged());

    /// <summary>True once the platform's store has sent its prices.</summary>
    public bool productsInitialized { get; private set; }

    /// <summary>The manager stays when the game is reloaded, and <see cref="Init"/> runs again on the same instance.</summary>
    protected override bool OutlivesReload => true;

    public void Init()
    {
        (productsInitialized, stepsSinceInit) = (false, 0);
        inAppPurchases.Clear();
        creditAmountForPurchase.Clear();
        vipPointsAmountForPurchase.Clear();
        var catalogue = CSVLoader.LoadMultiple("GameDesign/inAppProducts");
        foreach (var row in catalogue)
        {
            var key = row.StringValue("productName");
            (creditAmountForPurchase[key], vipPointsAmountForPurchase[key]) = (row.IntValue("credits"), row.IntValue("vipPoints"));
        }

        DropOffersWithoutProduct();
        DeclareProducts(catalogue);
    }

    public void Update(float deltaTime)
    {
        if (stepsSinceInit++ % StepsBetweenChecks != 0) return;
        UpdateMonthlyCard();
        dailySpecials.Update();
        Bundles.Update();
    }

    public string GetCreditPackKeyAtIndex(int index) => $"creditpack{index}";

    /// <summary>Null for an item that is not sold for real money.</summary>
    public string? GetPremiumItemKey(string itemId) => Array.Find(PremiumItemPurchaseIds, item => item.ItemId == itemId).Key;

    public string? GetPremiumItemId(string key) => Array.Find(PremiumItemPurchaseIds, item => item.Key == key).ItemId;

    public bool IsInCatalogue(string key) => creditAmountForPurchase.ContainsKey(key);

    public StoreProduct GetInAppPurchaseForKey(string key) => inAppPurchases.GetValueOrDefault(key);

    /// <summary>The price as it is shown on the button.</summary>
    public string PriceText(string key) => GetInAppPurchaseForKey(key).formattedPrice ?? UnknownPrice;

    /// <summary>Includes the VIP bonus. For the monthly card, these are the credits of one day.</summary>
    public int GetCreditsAmountForCreditsPack(string key) => creditAmountForPurchase.TryGetValue(key, out var credits)
        ? Vip.Raised(Remote.GetCreditPackParameter(key, credits), BonusType.CreditBoostPermanent)
        : 0;

    /// <param name="bundleId">Distinguishes between bundles that are sold as the same product.</param>
    public int GetVipPointsAmountForCreditsPack(string key, string bundleId = "")
    {
        if ((Bundles.GetBundleForBundleId(bundleId) ?? Bundles.GetBundleForProductId(key)) is { } bundle) return bundle.vipPoints;
        return vipPointsAmountForPurchase.TryGetValue(key, out var points)
            ? Vip.Raised(Remote.GetVipAmount(key, points), BonusType.VipPointsBoost)
            : 0;
    }
}
