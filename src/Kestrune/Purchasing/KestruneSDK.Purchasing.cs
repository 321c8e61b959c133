namespace Kestrune;

// Selling through the store. Failures are reported to analytics here; successes by the game, which knows what it has granted.
partial class KestruneSDK : IStoreListener
{
    IStoreController? controller;
    bool autoTrackPurchases;

    /// <summary>The details of the last purchase that was started.</summary>
    (EconomyChange? Economy, string? OfferId, bool IsFeatured) pendingPurchase;

    /// <summary>Raised when the store is ready, and again when its descriptions have changed, for example with the language.</summary>
    public static event Action<IStoreController> OnPurchasingInitialized { add => Sales.Ready += value; remove => Sales.Ready -= value; }

    public static event Action<string> OnPurchasingInitializeFailure { add => Sales.Closed += value; remove => Sales.Closed -= value; }

    /// <summary>
    /// Raised when a purchase has been paid for. Grant it, save, and then call <see cref="ConfirmPendingPurchase"/>. Until then, the event
    /// is raised again at every start.
    /// </summary>
    public static event Action<Product> OnProductPurchaseSuccess { add => Sales.Bought += value; remove => Sales.Bought -= value; }

    /// <summary>Passes the reason in lower case, such as "usercancelled".</summary>
    public static event Action<Product, string> OnProductPurchaseFailed { add => Sales.Failed += value; remove => Sales.Failed -= value; }

    public bool PuchasingAvailable => controller != null;

    static PurchasingEvents Sales => Shared.Made<PurchasingEvents>();

    public void InitPurchasing(IEnumerable<CrossPlatformProduct> products, bool autoTrackPurchases = true)
    {
        this.autoTrackPurchases = autoTrackPurchases;
        Shared.Get<IStore>().Initialize(this, [.. products]);
    }

    /// <summary>Starts a purchase. If purchasing is not available, nothing happens, and no event is raised.</summary>
    /// <param name="note">Returned later as <see cref="Product.Note"/>.</param>
    public void PurchaseProduct(
        string productId, EconomyChange? economyChange = null, string? offerId = null, bool isFeatured = false, string note = "")
    {
        pendingPurchase = (economyChange, offerId, isFeatured);
        if (controller == null) Log.Info("PurchaseProduct - purchasing not available");
        else controller.InitiatePurchase(productId, KSDeviceInfo.InstallId, note);
    }

    /// <summary>Call this when the purchase has been granted and saved to the disk.</summary>
    public void ConfirmPendingPurchase(Product product) => controller?.ConfirmPendingPurchase(product);

    public Product[]? ListAvailableProducts()
    {
        if (controller == null) Log.Info("ListAvailableProducts - purchasing not available");
        return controller?.Products.ToArray();
    }

    /// <summary>Always reports false, because this store cannot restore purchases.</summary>
    public void RestorePurchases(Action<bool> callback) => callback(false);

    void IStoreListener.OnInitialized(IStoreController ready)
    {
        controller = ready;
        Sales.Ready?.Invoke(ready);
    }

    void IStoreListener.OnInitializeFailed(InitializationFailureReason reason) => Sales.Closed?.Invoke(reason.ToString());
    void IStoreListener.ProcessPurchase(Product product) => Sales.Bought?.Invoke(product);

    void IStoreListener.OnPurchaseFailed(Product product, PurchaseFailureReason reason)
    {
        KSLogger.Log($"[Purchasing] Purchase failed for {product.StoreSpecificId} with reason: {reason}");
        var reasonText = KSUtils.ToLowerString(reason);
        Sales.Failed?.Invoke(product, reasonText);
        if (!autoTrackPurchases) return;
        if (product.Type != ProductType.Subscription)
            Analytics.TrackPurchase(IAPEvent.PurchaseFailed, product with { Receipt = "" }, pendingPurchase.OfferId,
                error: reasonText, isFeatured: pendingPurchase.IsFeatured);
        pendingPurchase = default;
    }

    sealed class PurchasingEvents
    {
        public Action<IStoreController>? Ready;
        public Action<string>? Closed;
        public Action<Product>? Bought;
        public Action<Product, string>? Failed;
    }
}
