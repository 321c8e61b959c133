using static Vorniks.BonusType;

namespace Vorniks;

/// <summary>A few things for sale that suit the player's progress. The whole set is replaced after some hours, sold or not.</summary>
public sealed partial class DailySpecialsManager
{
    const int MostOffers = 30, ItemEverySlots = 3;

    /// <summary>The abilities, in the order in which their charges are added to the candidates.</summary>
    static readonly string[] AbilityIds = ["Nuke", "Focus", "Overdrive", "Shield", "Heal", "Rage"];

    /// <summary>When the current set ends; default until the first set has been picked.</summary>
    public DateTime offerExpiryDate;

    /// <summary>By slot; null for an empty slot.</summary>
    public BonusObject?[] offerBonusObjects { get; private set; } = new BonusObject?[RemoteOfferCount];

    public int offerCount => offerBonusObjects.Length;
    public int offerRefreshCreditCost => Math.Max(0, Remote.GetDailySpecialParameter<int>("refreshCreditCost"));
    public int offerRefreshTimeMinutes => 60 * Math.Max(1, Remote.GetDailySpecialParameter<int>("refreshIntervalHours"));

    static int RemoteOfferCount => Math.Clamp(Remote.GetDailySpecialParameter<int>("offerCount"), 0, MostOffers);

    // Uses Chance.Looks, because drawing numbers from Chance.Rules would change what happens in the fight.
    static Chance Luck => Chance.Looks;

    public void Update()
    {
        if (WallTimer.Left(ref offerExpiryDate, TimeSpan.FromMinutes(offerRefreshTimeMinutes)) <= TimeSpan.Zero) GenerateOffers();
    }

    /// <summary>
    /// Discards the current set if the number of slots has changed. <see cref="Update"/> picks the next one, because the game may still be
    /// loading now.
    /// </summary>
    public void OnRemoteValuesChanged()
    {
        if (offerCount != RemoteOfferCount) (offerBonusObjects, offerExpiryDate) = (new BonusObject?[RemoteOfferCount], default);
    }

    public void GenerateOffers()
    {
        offerBonusObjects = new BonusObject?[RemoteOfferCount];
        var (items, types) = (GetItemsOfferList(), GetProgressionOfferList());
        for (var slot = 0; slot < offerCount; slot++)
        {
            if (slot % ItemEverySlots == 0 && items.Count > 0)
            {
                var item = TakeAny(items);
                LoadOffer(slot, item is Artefact ? BonusType.Artefact : BonusType.Object, item.ItemId, collected: false);
            }
            else if (types.Count > 0) LoadOffer(slot, TakeAny(types), null, collected: false);
        }

        offerExpiryDate = Clock.Now.AddMinutes(offerRefreshTimeMinutes);
        NotificationCenter.PostNotification(StoreManager.ShopItemsChanged);
    }

    /// <summary>
    /// Returns the items that may be offered: those that the player does not own, but has seen in a special offer or could have won in an
    /// earlier arena world.
    /// </summary>
    public List<InventoryObject> GetItemsOfferList()
    {
        var seen = Store.specialOffers.Values
            .Where(offer => offer.activationDate != default && !offer.purchased && !offer.storeProductId.Contains("xmasspack"))
            .SelectMany(offer => offer.items).Select(reward => reward.inventoryItemId);
        var passed = Arena.arenaTiers.Take(Arena.GetMaxUnlockedArenaTierIndex()).SelectMany(tier => tier.exclusiveItems);
        return [.. seen.Concat(passed).Select(Inventory.GetInventoryItem).OfType<InventoryObject>().Where(item => !item.IsUnlocked)];
    }

    public List<BonusType> GetProgressionOfferList()
    {
        List<BonusType> types = [GemStackPower, GemStackSpecial];
        if (Game.IsFeatureUnlocked("tournament")) types.AddRange(Energy1, Energy2);
        if (Game.IsFeatureUnlocked("blessings")) types.AddRange(ShardsPack1, ShardsPack2);
        if (Inventory.goldBoostExpiry == default) types.Add(Luck.Value < .5f ? GoldBoost : GoldBoost4);
        if (!Inventory.DamageBoost8xActive)
            types.Add(Inventory.DamageBoost4xActive ? DamageBoost8x : Inventory.DamageBoostActive ? DamageBoost4x : DamageBoost);
        if (!Inventory.LifeBoost8xActive)
            types.Add(Inventory.LifeBoost4xActive ? LifeBoost8x : Inventory.LifeBoost2xActive ? LifeBoost4x : LifeBoost2x);
        var abilities = AbilityIds.Where(id => Inventory.GetInventoryItemOfType(id, ItemType.Ability) is { IsUnlocked: true });
        return [.. types, .. abilities.Select(ChargeOf), EvolutionMutagen, EvolutionRedPill];
    }

    public BonusObject? GetOffer(int slot) => offerBonusObjects.ElementAtOrDefault(slot);

    /// <param name="type"><see cref="Invalid"/> leaves the slot empty.</param>
    public void LoadOffer(int slot, BonusType type, string? itemId, bool collected)
    {
        var offer = offerBonusObjects[slot] = type switch
        {
            Invalid => null,
            BonusType.Object or BonusType.Artefact => Inventory.GetInventoryItem(itemId) is { } item
                ? Offer(0, item.ItemId)
                : LeftOut($"Broken item name {itemId} for Daily Special Offer {slot}"),
            >= NukeCharge and <= ShieldCharge => Offer(5, AbilityIds.First(id => ChargeOf(id) == type)),
            GemStackPower => Offer(5, "0:1"),
            GemStackSpecial => Offer(5, "1:1"),
            GoldBoost or GoldBoost4 => Offer(1440),
            DamageBoost or DamageBoost4x or DamageBoost8x or LifeBoost2x or LifeBoost4x or LifeBoost8x => Offer(0),
            Energy1 or ShardsPack1 => Offer(500),
            Energy2 or ShardsPack2 => Offer(1500),
            EvolutionMutagen or EvolutionRedPill => Offer(1),
            _ => LeftOut($"Unhandled bonus type: {type}"),
        };
        offer?.isCollected = collected;

        BonusObject Offer(int amount, string id = "") =>
            new() { bonusType = type, bonusNumber = amount, inventoryItemId = id, isStaticBonus = true };
    }

    static BonusObject? LeftOut(string reason)
    {
        Log.Warning(reason);
        return null;
    }

    static BonusType ChargeOf(string abilityId) => Bonuses.BonusTypeForAbility(abilityId, charge: true);

    static T TakeAny<T>(List<T> candidates)
    {
        var taken = Luck.Pick(candidates);
        candidates.Remove(taken);
        return taken;
    }
}
