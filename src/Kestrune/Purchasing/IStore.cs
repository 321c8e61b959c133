namespace Kestrune;

public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined,
    DuplicateTransaction, Unknown,
}

/// <summary>The store that takes the player's payment. It calls the listener in later steps, on the game's thread.</summary>
public interface IStore
{
    /// <summary>May be called again. Each call delivers all unconfirmed purchases again.</summary>
    void Initialize(IStoreListener listener, IReadOnlyList<CrossPlatformProduct> products);
}

/// <summary>A store that is ready.</summary>
public interface IStoreController
{
    IReadOnlyList<Product> Products { get; }

    void InitiatePurchase(string productId, string developerPayload, string note);
    void ConfirmPendingPurchase(Product product);
}

public interface IStoreListener
{
    void OnInitialized(IStoreController controller);
    void OnInitializeFailed(InitializationFailureReason reason);

    /// <summary>Called when a product has been paid for. The purchase is pending until it is confirmed.</summary>
    void ProcessPurchase(Product product);
    void OnPurchaseFailed(Product product, PurchaseFailureReason reason);
}
