/*
 * Declares sample wares, puts them on the shelf of LocalStore and lets the developer buy them.
 * Initialize comes first: it connects the store's events and declares the products, and
 * OnStoreReady then enables the other buttons. A Buy button connects handlers for both outcomes,
 * and whichever outcome comes removes them again through undoAfterPurchase.
 */
namespace Vorniks.LocalServices;

// A shop that sells apples, to try out purchasing.
partial class SampleRunner
{
    /// <summary>
    /// The names serve as keys on the shelf and in the declared products, and the Buy buttons must
    /// use the same ones.
    /// </summary>
    static readonly Ware[] Wares =
    [
        new("ten", "10 apples", "Crisp.", "hud/gift", 1), new("twenty", "20 apples", "Crisper.", "hud/gift", 2),
        new("thirty", "30 apples", "With gems and credits.", "hud/gift", 3),
        new("subscription", "Orchard", "Apples for ever.", "hud/gift", 4),
    ];

    readonly List<Action> undoAfterPurchase = [];
    Button[] purchaseButtons = [];
    bool hearsStore;

    Widget[] PurchasingControls()
    {
        purchaseButtons =
        [
            Control("List products", ListProducts, isEnabled: false),
            BuyControl("Buy 10 apples", "ten", new("item", "apples", 10)),
            BuyControl("Buy 20 apples", "twenty", new("item", "apples", 20), isFeatured: true),
            BuyControl("Buy 30 apples", "thirty", new("soft", "gems", 10, "hard", "credits", 1200, "item", "apples", 30)),
            BuyControl("Buy subscription", "subscription", null),
            // The store does not sell this one, so the purchase fails.
            BuyControl("Buy pack", "pack", null),
        ];
        return [Control("Initialize", InitializePurchasing), .. purchaseButtons];
    }

    void InitializePurchasing()
    {
        // Initialize can be pressed again. Without this check a second press would add the
        // handlers twice, and the log would show each result twice.
        if (!hearsStore)
        {
            Hear(undoAtEnd, nameof(KestruneSDK.OnPurchasingInitialized), OnStoreReady);
            Hear(undoAtEnd, nameof(KestruneSDK.OnPurchasingInitializeFailure),
                Says<string>("[Purchasing] Initialization failed with reason: "));
            hearsStore = true;
        }
        // LocalStore offers a declared product if its name is on the shelf, so the wares go there
        // before the products are declared. Assigning by key lets a repeated press replace them
        // without a clash.
        foreach (var ware in Wares) Shared.Get<LocalStore>().Shelf[ware.Name] = ware;
        Sdk.InitPurchasing(Wares.Select(ware => new CrossPlatformProduct(ware.Name, "sample." + ware.Name, "sample." + ware.Name,
            ware.Name == "subscription" ? ProductType.Subscription : ProductType.Consumable)));
    }

    void OnStoreReady(IStoreController store)
    {
        LogToUI("[Purchasing] Initialization successful!");
        foreach (var button in purchaseButtons) button.Interactable = true;
    }

    void ListProducts()
    {
        LogToUI(Sdk.PuchasingAvailable ? "[Purchasing] Available products:" : "[Purchasing] Purchasing not available");
        foreach (var product in Sdk.ListAvailableProducts() ?? [])
            LogToUI($" - {product.StoreSpecificId}, {product.Type}, {product.Price} {product.IsoCurrencyCode}");
    }

    Button BuyControl(string name, string key, EconomyChange? economy, bool isFeatured = false) =>
        Control(name, () => Buy(key, economy, isFeatured), isEnabled: false);

    void Buy(string key, EconomyChange? economy, bool isFeatured)
    {
        if (!Sdk.PuchasingAvailable)
        {
            LogToUI("[Purchasing] Puchasing not available");
            return;
        }
        // Connected before the purchase starts, so that an outcome reported during the call is
        // heard too.
        Hear(undoAfterPurchase, nameof(KestruneSDK.OnProductPurchaseSuccess), OnBought);
        Hear(undoAfterPurchase, nameof(KestruneSDK.OnProductPurchaseFailed), OnNotBought);
        Sdk.PurchaseProduct(key, economy, "main_iap_store", isFeatured);
    }

    void OnBought(Product product)
    {
        LogToUI($"[Purchasing] Successfully purchased {product.Id}");
        // LocalStore keeps a paid sale pending until it is confirmed, and finds it by the
        // transaction id in this product, so pass on the one received.
        Sdk.ConfirmPendingPurchase(product);
        Undo(undoAfterPurchase);
    }

    void OnNotBought(Product product, string reason)
    {
        LogToUI($"[Purchasing] Failed to purchase {product.Id} with reason: {reason}");
        Undo(undoAfterPurchase);
    }
}
