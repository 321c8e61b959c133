namespace Vorniks;

/// <summary>Three rewards at one price, for a limited time. The live values define it: see <see cref="BundleSlot"/>.</summary>
public sealed partial class Bundle
{
    public string bundleId = "", localePrefix = "";

    /// <summary>Empty for a bundle that costs <see cref="priceCredits"/>.</summary>
    public string storeProductId = "";

    public int priceCredits, vipPoints;

    /// <summary>0 means no limit.</summary>
    public int maxPurchases;

    /// <summary>The advertised value of the bundle, as a multiple of its price.</summary>
    public double multiplier = 1;

    public TimeSpan duration;
    public readonly BonusObject?[] items = new BonusObject?[3];

    /// <summary>Replaces the first item that the player already owns.</summary>
    public BonusObject? fallbackItem;

    /// <summary>The date is default until the bundle is activated.</summary>
    public DateTime activationDate;

    public int nbPurchases;

    /// <summary>True if the bundle can never be activated again.</summary>
    public bool isExpired
    {
        get => field = field || IsSoldOut || activationDate != default && !IsActive();
        set;
    }

    public string nameStringId => localePrefix.ToUpperInvariant() + "_BUNDLE";

    public string descriptionStringId =>
        Array.Exists(items, item => item?.bonusType == BonusType.LegendaryChest) && !Inventory.IsAllGearLegendary
        ? "LEGENDARY_ITEM_GUARANTEED"
        : "DEFAULT_BUNDLE_DESCRIPTION";

    /// <summary>The <see cref="multiplier"/> expressed as a discount.</summary>
    public int SavingPercent => multiplier == 3 ? 65 : (int)(100 - 100 / multiplier);

    bool IsSoldOut => maxPurchases != 0 && nbPurchases >= maxPurchases;

    public bool IsActive() => TimeLeft() > TimeSpan.Zero;

    public TimeSpan TimeLeft() => IsSoldOut ? TimeSpan.Zero : SaleTime.Left(ref activationDate, duration);

    /// <summary>False for an item that the player already has.</summary>
    public static bool CheckItemValidForBundle(BonusObject? item) => item?.bonusType switch
    {
        null => false,
        BonusType.Object or BonusType.Artefact => Inventory.GetInventoryItem(item.inventoryItemId) is { IsUnlocked: false },
        BonusType.LegendaryObject => Inventory.GetInventoryItem(item.inventoryItemId) is { IsUnlocked: false } or { isLegendary: false },
        BonusType.ProfilePortrait =>
            Graphics.avatars.GetAvatar(item.inventoryItemId, doFallback: true) is { unlocked: false },
        _ => true,
    };

    /// <summary>The items that are shown and granted. Each item that the player already has is replaced by something else.</summary>
    public BonusObject[] SafeGetItems() => [.. SafeGetPlaces().OfType<BonusObject>()];

    /// <summary>Like <see cref="SafeGetItems"/>, but with null for each empty place.</summary>
    public BonusObject?[] SafeGetPlaces()
    {
        var safe = new BonusObject?[items.Length];
        foreach (var (place, item) in items.Index())
        {
            if (item == null) continue;
            safe[place] = CheckItemValidForBundle(item) ? item : NextFallback(safe);
            if (safe[place] == null) Log.Warning("[Bundle] No valid fallback. :(");
        }

        return safe;
    }

    /// <summary>
    /// Grants the bundle and opens its chests. Take the payment before calling this, because the chest screen saves the game as it opens.
    /// </summary>
    public void Purchase() => OpenChests(Grant());

    /// <returns>How many legendary chests the bundle contained.</returns>
    public int Grant()
    {
        var rewards = SafeGetItems();
        foreach (var reward in rewards) Bonuses.Collect(reward.Clone(), onlyIfLocked: false, cleanupObject: true);
        nbPurchases++;
        Bundles.ExpireBundleGroup(bundleGroup);
        NotificationCenter.PostNotification(StoreManager.OnPurchase, this);
        return (int)(rewards.LastOrDefault(reward => reward.bonusType == BonusType.LegendaryChest)?.bonusNumber ?? 0);
    }

    /// <summary>Opens the player's whole stock of the first kind of chest that the bundle contains.</summary>
    /// <param name="nbChests">The number of legendary chests, one of which is guaranteed to contain a legendary item.</param>
    public void OpenChests(int nbChests)
    {
        // The bundle's description promises a legendary item. Even if another kind of chest is opened first, the promise holds for the next
        // legendary chests.
        if (nbChests > 0) Bonuses.GuaranteeLegendary(nbChests);
        var chest = items.Select(item => item?.bonusType ?? BonusType.Invalid).FirstOrDefault(type =>
            type is BonusType.ArenaGoldChest or BonusType.LegendaryChest or BonusType.MysteryChest && Inventory.ChestsInStock(type) > 0);
        Scene.OpenChests(chest, (int)Inventory.ChestsInStock(chest), "store_bundle");
    }

    BonusObject? NextFallback(BonusObject?[] taken) => CheckItemValidForBundle(fallbackItem) && !taken.Contains(fallbackItem!)
        ? fallbackItem
        : Bundles.fallbacks.Find(spare => !Array.Exists(taken, reward => reward?.bonusType == spare.bonusType))?.Clone();
}
