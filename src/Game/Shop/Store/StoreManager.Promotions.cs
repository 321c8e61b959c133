using System.Globalization;

namespace Vorniks;

// A promotion sells a cheaper product in place of a credit pack or the monthly card, a few times to each player.
partial class StoreManager
{
    /// <summary>How often the player has used each promotion. A key is the promotion's id, "_" and the cheaper product's key.</summary>
    public readonly Dictionary<string, int> promotionPurchases = [];

    /// <summary>When the promotion ends, in UTC; default while no promotion is running.</summary>
    public DateTime PromotionEnd()
    {
        if (!productsInitialized || !Remote.GetCreditPackOfferParameter<bool>("isEnabled")) return default;
        var ends = Remote.GetCreditPackOfferParameter<string>("ends");
        if (DateTime.TryParseExact(ends, "yyyy_MM_dd_HH_mm_ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var end))
            return end > Clock.UtcNow ? end : default;
        Log.Warning($"[CreditsPanel] Invalid end timestamp format for offer: {ends}");
        return default;
    }

    /// <summary>The cheaper product that the player can buy now instead of this one, or null.</summary>
    public string? GetPromotionalKey(string baseKey)
    {
        var key = PromotedAs(baseKey);
        if (key == "" || key == baseKey || PromotionEnd() == default) return null;
        var price = GetInAppPurchaseForKey(key).price;
        if (price > 0 && price < GetInAppPurchaseForKey(baseKey).price) return IsCurrentPromotionExhausted(key) ? null : key;
        Log.Warning($"The promotion of {baseKey} is left out: \"{key}\" is no cheaper product of the store.");
        return null;
    }

    /// <summary>Rounded down. Calculated with decimals, because with floats, paying 3 instead of 5 would save 39.99 percent.</summary>
    public int GetSavingPercent(string baseKey, string promotionalKey) =>
        (int)(100 - 100 * (decimal)GetInAppPurchaseForKey(promotionalKey).price / (decimal)GetInAppPurchaseForKey(baseKey).price);

    public bool IsCurrentPromotionExhausted(string key) => PromotionEntry(key) is not { } entry
        || promotionPurchases.GetValueOrDefault(entry) >= Remote.GetCreditPackOfferParameter<int>("purchaseCount");

    public void OnPurchaseWithPromotion(string key)
    {
        if (PromotionEntry(key) is { } entry) promotionPurchases[entry] = promotionPurchases.GetValueOrDefault(entry) + 1;
        else Log.Error("Promotional purchase registered with no promotion on.");
    }

    bool IsPromotedCreditPack(string key) =>
        Enumerable.Range(0, CreditPackCount).Select(GetCreditPackKeyAtIndex).Any(pack => pack != key && PromotedAs(pack) == key);

    static string PromotedAs(string baseKey) => Remote.GetCreditPackOfferParameter(baseKey, "") ?? "";

    static string? PromotionEntry(string key) =>
        Remote.GetCreditPackOfferParameter<string>("promotion_id") is { Length: > 0 } id ? $"{id}_{key}" : null;
}
