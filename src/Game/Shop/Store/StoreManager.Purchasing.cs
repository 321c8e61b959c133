namespace Vorniks;

// Purchases for real money. The player gets everything that was paid for, exactly once: the platform delivers a purchase again and again
// until it is confirmed, and it is only confirmed after the goods and the transaction's id have been saved to disk together.
partial class StoreManager
{
    const int TransactionsRemembered = 16;

    /// <summary>Players who have bought something may switch off the alien's ads.</summary>
    public bool atLeastOnePurchaseMade;

    /// <summary>The transaction ids of the latest purchases that were granted.</summary>
    public readonly List<string> grantedTransactions = [];

    public static string GetFullProductId(string id, bool android) => android
        ? $"{KSDeviceInfo.BundleId}.{id}".ToLowerInvariant()
        : $"{KSDeviceInfo.BundleId}.{id}";

    /// <summary>Removes the handlers before a reload. Purchases that are paid in the meantime are delivered afterwards.</summary>
    public void CleanupForCloudSaveLoad()
    {
        KestruneSDK.OnPurchasingInitializeFailure -= KestruneSDK_InitializeFailure;
        KestruneSDK.OnPurchasingInitialized -= KestruneSDK_ProductInfoReceived;
        KestruneSDK.OnProductPurchaseSuccess -= KestruneSDK_PurchaseSuccess;
        KestruneSDK.OnProductPurchaseFailed -= KestruneSDK_PurchaseFailed;
    }

    /// <param name="bundleId">Sent along with the purchase, because several bundles are sold as the same product.</param>
    public void LaunchInAppPurchaseWithKey(string key, string bundleId = "")
    {
        if (Scene.creditsPurchaseWindow.IsModalWindowActive()) return;
        Log.Info($"StoreManager KSSDK Purchase with key - {key}");
        if (!productsInitialized) Scene.ShowInfo("ERROR", "STORE_NOT_INITIALIZED");
        else if (!Network.hasInternet) Scene.ShowInfo("ERROR", "CONNECTION_ERROR");
        else if (!inAppPurchases.ContainsKey(key)) Log.Error($"StoreManager KSSDK Purchase IAP key not found: {key}");
        else
        {
            Scene.creditsPurchaseWindow.ShowForProduct(key);
            KestruneSDK.Instance.PurchaseProduct(key, EconomyChangeOf(key, bundleId), "main_iap_store", false, note: bundleId);
        }
    }

    public void RestorePurchases() => KestruneSDK.Instance.RestorePurchases(_ => Scene.creditsPurchaseWindow.Hide());

    void DeclareProducts(IEnumerable<CSVData> catalogue)
    {
        CleanupForCloudSaveLoad();
        KestruneSDK.OnPurchasingInitializeFailure += KestruneSDK_InitializeFailure;
        KestruneSDK.OnPurchasingInitialized += KestruneSDK_ProductInfoReceived;
        KestruneSDK.OnProductPurchaseSuccess += KestruneSDK_PurchaseSuccess;
        KestruneSDK.OnProductPurchaseFailed += KestruneSDK_PurchaseFailed;
        KestruneSDK.Instance.InitPurchasing([.. catalogue.Select(Declared)], true);
    }

    static CrossPlatformProduct Declared(CSVData row)
    {
        var key = row.StringValue("productName");
        var type = row["Consumable"] == "Yes" ? ProductType.Consumable : ProductType.NonConsumable;
        return new(key, GetFullProductId(IdIn("Android"), android: true), GetFullProductId(IdIn("iOS"), android: false), type);

        string IdIn(string column) => row.Cell(column) is string { Length: > 0 } id ? id : key;
    }

    EconomyChange EconomyChangeOf(string key, string bundleId)
    {
        var change = new EconomyChange();
        if (GetSpecialOfferObjects(key) is { } rewards)
            foreach (var reward in rewards) Add("item", reward.inventoryItemId is { Length: > 0 } id ? id : "2x_damage", 1);
        else if (bundleId != "")
            foreach (var reward in Bundles.GetBundleForBundleId(bundleId)?.SafeGetItems() ?? [])
                Add("item", Bonuses.BonusStringFromBonusType(reward.bonusType), (long)reward.bonusNumber);
        else if (!IsMonthlyCardKey(key) && GetCreditsAmountForCreditsPack(key) is not 0 and var credits) Add("hard", "credits", credits);
        if (GetVipPointsAmountForCreditsPack(key, bundleId) is > 0 and var points) Add("item", "vip", points);
        return change;

        void Add(string type, string name, long amount) => change.Add(new EconomyItem(type, name), amount);
    }

    void KestruneSDK_ProductInfoReceived(IStoreController controller)
    {
        foreach (var product in controller.Products)
        {
            inAppPurchases[product.Id] =
                new(product.Id, product.Title, product.Description, product.PriceText, product.IsoCurrencyCode, (float)product.Price);
        }

        productsInitialized = true;
        NotificationCenter.PostNotification(StoreInitialized);
    }

    static void KestruneSDK_InitializeFailure(string reason) => Log.Error($"StoreManager KSSDK Purchase initialize failure {reason}");

    static void KestruneSDK_PurchaseFailed(Product product, string reason)
    {
        Scene.creditsPurchaseWindow.Hide();
        // Cancelling is not an error, so no message is shown.
        if (reason == KSUtils.ToLowerString(PurchaseFailureReason.UserCancelled)) return;
        Scene.ShowInfo("ERROR", "PURCHASE_FAILED");
        Log.Warning($"StoreManager KSSDK Purchase failed {product.StoreSpecificId} with reason: {reason}");
    }

    void KestruneSDK_PurchaseSuccess(Product product)
    {
        Scene.creditsPurchaseWindow.Hide();
        Action? openChests = null;
        if (product.TransactionId is not { Length: > 0 } transaction || !grantedTransactions.Contains(transaction))
        {
            if (!Grant(product.Id, product.Note ?? "", ref openChests))
            {
                Log.Error($"The purchase of {product.Id} stays pending: the game has nothing to give for it.");
                return;
            }

            Record(product);
        }

        if (Saves.SaveAndWait()) KestruneSDK.Instance.ConfirmPendingPurchase(product);
        openChests?.Invoke();
    }

    void Record(Product product)
    {
        atLeastOnePurchaseMade = true;
        grantedTransactions.Add(product.TransactionId ?? "");
        if (grantedTransactions.Count > TransactionsRemembered) grantedTransactions.RemoveAt(0);
        Sound.PlayPurchaseWithCreditsSound();
        NotificationCenter.PostNotification(ShopItemsChanged);
        Analytics.SendPurchaseEvent(GetInAppPurchaseForKey(product.Id), product.Receipt, product.TransactionId);
    }

    /// <param name="openChests">
    /// Set to an action that opens the chests of a bundle. Call it after saving the transaction's id: the chest screen saves the game as it
    /// opens, and a save that contains the goods without the id could lead to a second delivery.
    /// </param>
    /// <returns>False if the game has nothing to give for the product.</returns>
    bool Grant(string key, string bundleId, ref Action? openChests)
    {
        var bundle = Bundles.GetBundleForBundleId(bundleId) is { } asked && asked.storeProductId == key ? asked : null;
        if (!IsMonthlyCardKey(key) && GetCreditsAmountForCreditsPack(key) == 0) bundle ??= Bundles.GetBundleForProductId(key);

        var wasOwned = false;
        if (bundle != null)
        {
            var legendaryChests = bundle.Grant();
            openChests = () => bundle.OpenChests(legendaryChests);
        }
        else if (IsMonthlyCardKey(key)) StartMonthlyCard();
        else if ((IsStarterPack(key) ? GetStarterPackOffer() : GetOffer(key)) is { } offer)
        {
            wasOwned = offer.Purchase();
            Scene.HideOfferWindow();
        }
        else if (GetCreditsAmountForCreditsPack(key) is > 0 and var credits) GrantCredits(key, credits);
        else if (Inventory.GetInventoryItem(GetPremiumItemId(key)) is { } item) wasOwned = !GrantPremiumItem(item);
        else return false;

        if (!wasOwned) Vip.currentVipPoints += GetVipPointsAmountForCreditsPack(key, bundle?.bundleId ?? "");
        Log.Info($"Purchase success: {key} restored multiple: {wasOwned}");
        return true;
    }

    void GrantCredits(string key, int credits)
    {
        Inventory.totalCredits += credits;
        if (IsPromotedCreditPack(key)) OnPurchaseWithPromotion(key);
        Analytics.SendCreditsPurchaseEvent(credits, key);
    }

    bool GrantPremiumItem(InventoryObject item)
    {
        Array.Find(dailySpecials.offerBonusObjects, offer => offer?.inventoryItemId == item.ItemId)?.isCollected = true;
        return Inventory.collectInventoryObject(item.ItemId, onlyIfLocked: true);
    }
}
