namespace Vorniks;

/// <summary>The offers of the day. It draws none yet.</summary>
public sealed class DailySpecialsManager
{
    public DateTime offerExpiryDate;

    readonly List<BonusObject> offers = [];

    public int offerCount => offers.Count;

    public BonusObject GetOffer(int slot) => offers[slot];

    public void LoadOffer(int slot, BonusType type, string? itemId, bool collected) =>
        offers[slot] = new() { bonusType = type, inventoryItemId = itemId ?? "", isCollected = collected };
}
