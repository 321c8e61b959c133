namespace Vorniks;

/// <summary>Three rewards for real money. It is offered once, at a point of the player's progress, and stays for a day or two.</summary>
public sealed class SpecialOffer
{
    public string storeProductId = "";
    public BonusObject[] items = [];
    public TimeSpan duration;

    /// <summary>The empty date until it is triggered.</summary>
    public DateTime activationDate;

    /// <summary>Also set when the player is found to own a part of it.</summary>
    public bool purchased;

    public bool promptShown;

    /// <summary>Such an offer is not triggered; one that is on sale already gives the rest, and no VIP points.</summary>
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

    /// <returns>Whether the player owned one of its items already.</returns>
    public bool Purchase()
    {
        var refused = items.Count(item => !Bonuses.Collect(item.Clone(), onlyIfLocked: true, cleanupObject: true));
        purchased = true;
        NotificationCenter.PostNotification(StoreManager.OnPurchase, this);
        return refused > 0;
    }
}
