namespace Vorniks;

// The special offers, and the conditions that trigger them.
partial class StoreManager
{
    const int OfferHours = 48, XMassHours = 72, StarterBounty = 13, ArenaOfferTournaments = 7, DefaultMultiplier = 3;

    /// <summary>The same pack at four prices; the live values choose one of them.</summary>
    static readonly string[] PossibleStarterOffers = ["specialoffer1", "hunterpack2", "hunterpack3", "hunterpack5"];

    /// <summary>By product key.</summary>
    public readonly Dictionary<string, SpecialOffer> specialOffers = [];

    string xmassPackKey = "";

    static bool IsXMassEnabled => LeanplumManager.GetAlways<bool>(Remote.XmassPack, "enabled");

    /// <summary>Replaces all offers with new ones that have not been triggered; the saved game then restores their state.</summary>
    public void InitializeSpecialOffers()
    {
        specialOffers.Clear();
        foreach (var key in PossibleStarterOffers) AddOffer(key, OfferHours, gear: 1, BonusType.PremiumDamageBoost);
        AddOffer(GetArenaPackKey(), OfferHours, gear: 2, BonusType.Artefact, "arena_dmg_artefact");
        AddOffer("offertier2", OfferHours, gear: 3, BonusType.PremiumDamageBoost2);
        AddOffer("offertier3", OfferHours, gear: 4, BonusType.PremiumDamageBoost3);
        AddOffer("offertier4", OfferHours, gear: 5, BonusType.PremiumDamageBoost4);
        xmassPackKey = LeanplumManager.GetAlways<string>(Remote.XmassPack, "packID").ToLowerInvariant();
        AddOffer(xmassPackKey, XMassHours, gear: 6, BonusType.Object, "Extra Pet 5");
        dailySpecials = new();
    }

    /// <summary>The starter pack that the live values choose, or the first of the four if they name none of them.</summary>
    public string GetStarterPackKey()
    {
        var wanted = LeanplumManager.GetAlways<string>(Remote.HunterPack, "packID");
        foreach (var key in PossibleStarterOffers)
            if (key.Equals(wanted, StringComparison.OrdinalIgnoreCase)) return key;
        return PossibleStarterOffers[0];
    }

    public string GetArenaPackKey() => "specialoffer2";
    public string? GetTierPackKey(int tier) => tier switch { 2 => "offertier2", 3 => "offertier3", 4 => "offertier4", _ => null };
    public string GetXmassPackKey() => xmassPackKey;

    // These return null for an offer that was left out because one of its items, or its product, does not exist.
    public SpecialOffer? GetStarterPackOffer() => GetOffer(GetStarterPackKey());
    public SpecialOffer? GetArenaPackOffer() => GetOffer(GetArenaPackKey());
    public SpecialOffer? GetTierOffer(int tier) => GetOffer(GetTierPackKey(tier));
    public SpecialOffer? GetXMassOffer() => GetOffer(xmassPackKey);
    public SpecialOffer? GetOffer(string? key) => specialOffers.GetValueOrDefault(key ?? "");

    public bool IsStarterPack(string key) => PossibleStarterOffers.Contains(key);

    public BonusObject[]? GetSpecialOfferObjects(string key) => GetOffer(key)?.items;

    /// <summary>The advertised value of the offer, as a multiple of its price.</summary>
    public double GetOfferMultiplier(string key) =>
        IsStarterPack(key) ? LeanplumManager.GetAlways<double>(Remote.HunterPack, "valueMultiplier") : DefaultMultiplier;

    /// <summary>The offers that the store shows now.</summary>
    public IEnumerable<SpecialOffer> GetOffersOnSale() =>
        new[] { GetStarterPackOffer(), GetArenaPackOffer(), GetTierOffer(2), GetTierOffer(3), GetTierOffer(4) }
            .Append(IsXMassEnabled ? GetXMassOffer() : null).OfType<SpecialOffer>().Where(offer => offer.IsActive());

    /// <summary>
    /// True if the offer can still be triggered. If the player owns one of its items, this marks the offer as bought, so that it is never
    /// triggered.
    /// </summary>
    public bool CanDisplayOfferPrompt(SpecialOffer? offer)
    {
        if (offer is not { promptShown: false, purchased: false } || offer.activationDate != default) return false;
        offer.purchased = offer.HoldsOwnedItem;
        return !offer.purchased;
    }

    // Each of these checks triggers its offer when it is due, and so returns true only once.
    public bool CheckStarterOffer() =>
        CanDisplayOfferPrompt(GetStarterPackOffer()) && Game.BountyLevel >= StarterBounty && Trigger(GetStarterPackOffer());

    public bool CheckArenaOffer() => CanDisplayOfferPrompt(GetArenaPackOffer())
        && Arena.tournamentsPlayed >= ArenaOfferTournaments && Trigger(GetArenaPackOffer());

    public bool CheckTierOffer(int tier) => CanDisplayOfferPrompt(GetTierOffer(tier))
        && HasSettledIn(tier, ItemType.Weapon) && HasSettledIn(tier, ItemType.Armor) && Trigger(GetTierOffer(tier));

    public bool CheckXMassOffer()
    {
        if (!CanDisplayOfferPrompt(GetXMassOffer()) || !IsXMassEnabled) return false;
        var kindsFromTier2 = 0;
        foreach (var type in InventoryManager.EquipmentTypes)
            if (Inventory.AreAnyObjectsUnlockedForItemType(2, type)) kindsFromTier2++;
        if (kindsFromTier2 < 2) return false;
        foreach (var other in specialOffers.Values)
            if (other.IsActive()) return false;
        return Trigger(GetXMassOffer());
    }

    static bool HasSettledIn(int tier, ItemType type) =>
        Inventory.IsTierUnlockedForItemType(tier, type) && Inventory.AreEnoughObjectUnlockedForOffer(tier, type);

    static bool Trigger(SpecialOffer? offer)
    {
        offer?.Activate();
        return offer != null;
    }

    /// <param name="gear">The number in the ids of the offer's armour and weapon.</param>
    void AddOffer(string key, int hours, int gear, BonusType third, string thirdId = "")
    {
        BonusObject[] items =
            [Reward(BonusType.Object, $"Extra Armor {gear}"), Reward(BonusType.Object, $"Extra Weapon {gear}"), Reward(third, thirdId)];
        if (Array.Find(items, item => item.inventoryItemId != "" && Inventory.GetInventoryItem(item.inventoryItemId) == null) is { } wrong)
            Log.Error($"The offer {key} is left out: there is no item \"{wrong.inventoryItemId}\".");
        else if (!specialOffers.TryAdd(key, new() { storeProductId = key, items = items, duration = TimeSpan.FromHours(hours) }))
            Log.Error($"The offer {key} is left out: another one has that key.");

        static BonusObject Reward(BonusType type, string id) => new() { bonusType = type, inventoryItemId = id, isStaticBonus = true };
    }

    void DropOffersWithoutProduct()
    {
        foreach (var key in specialOffers.Keys.Where(key => !IsInCatalogue(key)).ToArray())
        {
            Log.Error($"The offer {key} is left out: the catalogue has no such product.");
            specialOffers.Remove(key);
        }
    }
}
