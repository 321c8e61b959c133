/*
 * Acts as a store for the SDK, with tokens from a Purse in place of money. Initialize starts Open,
 * which reports the products to the listener, starts delivery and then keeps looking at the date.
 * A purchase goes from InitiatePurchase through PurchaseSheet to Charge, which saves the payment;
 * Deliver then hands the sale to the listener, and ConfirmPendingPurchase removes it. The flag
 * isOpen guards the search for products, while isSelling allows one sale at a time and holds back
 * delivery.
 */
using static Kestrune.PurchaseFailureReason;

namespace Vorniks.LocalServices;

/// <summary>
/// A store that takes play tokens. The player gets some on each new day of play. A paid purchase stays pending until the game confirms it,
/// and is delivered again each time the game has loaded.
/// </summary>
public sealed class LocalStore : Owner, IStore, IStoreController, IPurse
{
    const float SecondsBetweenLooksAtTheDate = 60;

    readonly HashSet<string> delivered = [];
    IStoreListener listener = null!;
    IReadOnlyList<CrossPlatformProduct> declared = [];
    Routine? opening, delivering;
    bool isOpen, isSelling;

    public LocalStore() => Observe("localeChanged", () =>
    {
        if (isOpen) Report();
    });

    public IReadOnlyList<Product> Products { get; private set; } = [];
    public Dictionary<string, Ware> Shelf => field ??= Ware.All.ToDictionary(ware => ware.Name);

    public int Tokens
    {
        get => Purse.Tokens;
        set => Purse.Tokens = value;
    }

    /// <summary>The number of purchases that are paid for, but not confirmed by the game.</summary>
    public int PendingPurchases => Purse.Pending.Count;

    Purse Purse => field ??= new();

    // Nothing is delivered while the game loads, because the saved game would overwrite it.
    static bool IsGameLoading => Shared.Find<GameplayScene>()?.Loading ?? World.Current.IsLoading;

    public void Initialize(IStoreListener listener, IReadOnlyList<CrossPlatformProduct> products)
    {
        this.listener = listener;
        declared = products;
        isOpen = false;
        // Forgetting the ids makes Deliver hand over again whatever is still pending.
        delivered.Clear();
        opening?.Stop();
        opening = KestruneSDK.Instance.StartRoutine(Open());
    }

    public void InitiatePurchase(string productId, string developerPayload, string note)
    {
        // Null if the store is not open, or if the product is not declared or not on the shelf.
        // The two early refusals are posted, so the listener is not called from inside this
        // method.
        var product = Find(productId);
        if (product == null) FailSoon(new(productId, productId, ProductType.Consumable, "", "", "", "", 0), ProductUnavailable);
        else if (isSelling) FailSoon(product, ExistingPurchasePending);
        else
        {
            isSelling = true;
            Purse.NoteDay();
            // Several bundles are sold as the same product. The note contains the id of the right one.
            var title = Bundles.GetBundleForBundleId(note) is { } bundle ? Locale.GetString(bundle.nameStringId) : product.Title;
            PurchaseSheet.Show(product with { Title = title }, Shelf[productId].Picture, Tokens, accepted =>
            {
                if (accepted) Charge(product, new(productId, Guid.NewGuid().ToString("N"), developerPayload, note));
                else EndWith(product, UserCancelled);
            });
        }
    }

    public void ConfirmPendingPurchase(Product product)
    {
        if (Purse.Pending.RemoveAll(sale => sale.TransactionId == product.TransactionId) > 0) Purse.Save();
    }

    IEnumerator<Wait> Open()
    {
        yield return Wait.NextFrame;
        Report();
        DeliverSoon();
        while (true)
        {
            yield return Wait.Until(() => Network.IsClockTrusted);
            Purse.NoteDay();
            yield return Wait.RealSeconds(SecondsBetweenLooksAtTheDate);
        }
    }

    void Report()
    {
        Products = [.. declared.Where(one => Shelf.ContainsKey(one.ReferenceName)).Select(one => Shelf[one.ReferenceName].Describe(one))];
        // Set before the listener is told, because Find gives null while this is false, and a
        // purchase begun inside OnInitialized would be refused.
        isOpen = Products.Count > 0;
        if (isOpen) listener.OnInitialized(this);
        else listener.OnInitializeFailed(InitializationFailureReason.NoProductsAvailable);
    }

    void Charge(Product product, Sale sale)
    {
        var price = (int)product.Price;
        // The sheet can answer yes with too few tokens, so the purse is checked here. The cast
        // above drops a fraction, just as the sheet does for the price it shows.
        if (Tokens < price)
        {
            EndWith(product, PaymentDeclined);
            return;
        }
        Tokens -= price;
        Purse.Pending.Add(sale);
        Purse.Save(isWritten =>
        {
            isSelling = false;
            if (isWritten)
            {
                DeliverSoon();
                return;
            }
            // Gives the price back instead of restoring the old number, because tokens may have
            // come in during the save. With 7 tokens and a price of 2, 5 are left; if 3 come in,
            // the result is 8 + 2 = 10.
            Tokens += price;
            Purse.Pending.Remove(sale);
            listener.OnPurchaseFailed(product, PurchasingUnavailable);
        });
    }

    void DeliverSoon()
    {
        if (delivering is not { IsDone: false } && Purse.Pending.Count > 0) delivering = KestruneSDK.Instance.StartRoutine(Deliver());
    }

    IEnumerator<Wait> Deliver()
    {
        while (true)
        {
            // A sale is in Pending before its save has finished, and Charge takes it out again if
            // that fails. Waiting for isSelling to end keeps such a sale from being handed over.
            yield return Wait.Until(() => isOpen && !isSelling && !IsGameLoading);
            if (Purse.Pending.Find(sale => !delivered.Contains(sale.TransactionId)) is not { } next) yield break;
            // Marked before the handover, so that a sale whose handler throws is not picked again
            // by this loop. It stays in Pending.
            delivered.Add(next.TransactionId);
            if (Find(next.ProductId) is { } product) Hand(product, next);
        }
    }

    void Hand(Product product, Sale sale)
    {
        try
        {
            listener.ProcessPurchase(product with { TransactionId = sale.TransactionId, Receipt = ReceiptOf(sale), Note = sale.Note });
        }
        catch (Exception fault)
        {
            Log.Error($"The purchase of {product.Id} stays pending", fault);
        }
    }

    static string ReceiptOf(Sale sale)
    {
        // The order becomes text inside the payload, and the payload becomes text inside the
        // receipt, so a reader has to parse three times to reach orderId.
        var order = new Fields { ["orderId"] = sale.TransactionId, ["productId"] = sale.ProductId, ["developerPayload"] = sale.Payload };
        var payload = new Fields { ["json"] = Json.Serialize(order), ["signature"] = "unsigned" };
        return Json.Serialize(
            new Fields { ["Store"] = "Local", ["TransactionID"] = sale.TransactionId, ["Payload"] = Json.Serialize(payload) });
    }

    Product? Find(string productId) => isOpen && Shelf.TryGetValue(productId, out var ware)
        && declared.FirstOrDefault(one => one.ReferenceName == productId) is { } found ? ware.Describe(found) : null;

    void EndWith(Product product, PurchaseFailureReason reason)
    {
        // Cleared first, so that the listener may start another purchase from within its callback.
        isSelling = false;
        listener.OnPurchaseFailed(product, reason);
    }

    void FailSoon(Product product, PurchaseFailureReason reason) => World.Current.Post(() => listener.OnPurchaseFailed(product, reason));
}
