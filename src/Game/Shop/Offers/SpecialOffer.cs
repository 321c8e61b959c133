namespace Vorniks;

/// <summary>Three rewards for real money. Each offer appears once, at a point of the player's progress, for two or three days.</summary>
public sealed class SpecialOffer
{
    public string storeProductId = "";
    public BonusObject[] items = [];
    public TimeSpan duration;

    /// <summary>The date is default until the offer is triggered.</summary>
    public DateTime activationDate;

    /// <summary>Also set if the player turns out to own one of the items.</summary>
    public bool purchased;

    public bool promptShown;

    /// <summary>
    /// True if the player owns one of the items. Such an offer is not triggered. If it is already on sale, it gives only the other items,
    /// and no VIP points.
    /// </summary>
    public bool HoldsOwnedItem => Array.Exists(items, static reward => IsOwned(reward));

    public static bool IsOwned(BonusObject reward) => Inventory.GetInventoryItem(reward.inventoryItemId) is { IsUnlocked: true };

    public void Activate()
    {
        if (purchased) return;
        activationDate = Clock.Now;
        Analytics.SendBundleEvent(storeProductId, "activated", "");
    }

    public bool IsActive() => TimeLeft() > TimeSpan.Zero;

    public bool IsExpired() => purchased || activationDate != default && !IsActive();

    public TimeSpan TimeLeft() => purchased ? TimeSpan.Zero : SaleTime.Left(ref activationDate, duration);

    /// <returns>Whether the player already owned one of the items.</returns>
    public bool Purchase()
    {
        var refused = items.Count(item => !Bonuses.Collect(item.Clone(), onlyIfLocked: true, cleanupObject: true));
        purchased = true;
        NotificationCenter.PostNotification(StoreManager.OnPurchase, this);
        return refused > 0;
    }
}
