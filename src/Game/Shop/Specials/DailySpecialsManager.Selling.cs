using static Vorniks.BonusType;

namespace Vorniks;

// The prices of the daily specials, and the way in which they are bought.
partial class DailySpecialsManager
{
    /// <summary>By tier, from tier 1 on.</summary>
    static readonly int[] PricesEquipment = [150, 300, 500, 500, 500], PricesEquipmentArenaExclusive = [500, 1000, 1500, 2000, 3000];

    /// <summary>In credits. These are also the prices of the store's boosts.</summary>
    public double GetCostForBonusType(BonusType type, UpgradableObject? item) => type switch
    {
        BonusType.Object when item != null =>
            (item.premium ? PricesEquipmentArenaExclusive : PricesEquipment)[Math.Clamp(item.tier, 1, PricesEquipment.Length) - 1],
        ResetAbilityTimers => 50,
        (>= NukeCharge and <= ShieldCharge) or GemStackPower or GemStackSpecial or AutoTapBoost => 100,
        AbilityDurationBoost => 250,
        Energy1 or ShardsPack1 => 500,
        BonusType.Artefact or DamageBoost or LifeBoost2x or Energy2 or ShardsPack2 => 1000,
        DamageBoost4x or LifeBoost4x => 2000,
        DamageBoost8x or LifeBoost8x => 4000,
        GoldBoost => Remote.GetStoreParameter<int>("goldBoost2Xcost"),
        GoldBoost4 => Remote.GetStoreParameter<int>("goldBoost4Xcost"),
        EvolutionMutagen => Remote.GetStoreParameter<int>("mutagenCost"),
        EvolutionRedPill => Remote.GetStoreParameter<int>("redPillCost"),
        _ => 0,
    };

    public double GetOfferPrice(int slot) => GetOffer(slot) is { } offer
        ? GetCostForBonusType(offer.bonusType, ItemOf(offer) as UpgradableObject)
        : 0;

    /// <summary>Null for an offer that costs credits.</summary>
    public string? GetProductKey(int slot) => GetOffer(slot) is { bonusType: BonusType.Object } offer && ItemOf(offer) is { premium: true }
        ? Store.GetPremiumItemKey(offer.inventoryItemId)
        : null;

    /// <summary>Also true for an item that the player has since got in another way, and must not pay for.</summary>
    public bool IsSold(int slot) => GetOffer(slot) is not { isCollected: false } offer || ItemOf(offer) is { IsUnlocked: true };

    /// <summary>Asks whether the player wants to buy the offer.</summary>
    public void OnMoreOfferInfo(int slot)
    {
        if (IsSold(slot) || GetOffer(slot) is not { } offer) return;

        // The offers and their prices may change while the question is open.
        var price = GetOfferPrice(slot);
        var answered = ConfirmationWindow.OnYes(() =>
        {
            if (GetOffer(slot) == offer) BuyOffer(slot, price);
            else Scene.ShowInfo("STORE_SPECIALS", "STORE_SPECIAL_GONE");
        });
        if (ItemOf(offer) is { } item) Scene.equipmentConfirmation.ShowForItem(item.ItemId, price, answered);
        else Scene.bonusConfirmation.ShowForBonusObject(offer, price, 0, answered, showBuyButton: true);
    }

    /// <summary>Buys the offer. If that is not possible, the player is told why.</summary>
    /// <param name="price">The price that the player was shown.</param>
    public void BuyOffer(int slot, double price)
    {
        if (IsSold(slot) || GetOffer(slot) is not { } offer) return;
        if (BonusManager.IsTimedBonus(offer.bonusType) && Scene.RefusesWithoutNetwork()) return;
        if (GetProductKey(slot) is { } key)
        {
            Store.LaunchInAppPurchaseWithKey(key);
            return;
        }

        var (item, isEnergy) = (ItemOf(offer), offer.bonusType is Energy1 or Energy2);
        StoreManager.Spend(price, "offer", item?.ItemId ?? Bonuses.BonusStringFromBonusType(offer.bonusType), () =>
        {
            Bonuses.Collect(offer, onlyIfLocked: false, cleanupObject: true);
            if (item != null) Analytics.SendPurchaseEquipmentEvent(item.ItemId, (float)price);
        }, amount: isEnergy ? 1 : Math.Max(1, (int)offer.bonusNumber), energy: isEnergy ? (long)offer.bonusNumber : 0);
    }

    /// <summary>Replaces all offers before their time is up, for a fee.</summary>
    public void BuyNewOffers()
    {
        if (StoreManager.Spend(offerRefreshCreditCost, "offers", "refreshOffers", GenerateOffers)) Saves.SaveToFile(false);
    }

    static InventoryObject? ItemOf(BonusObject offer) =>
        offer.bonusType is BonusType.Object or BonusType.Artefact ? Inventory.GetInventoryItem(offer.inventoryItemId) : null;
}
