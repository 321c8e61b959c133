/*
 * Decides what a slot of a chest really holds, and how much of it. GetRandomBonusObjectOfType gets
 * amounts from the methods for values, and items from the Roll methods. A Roll method that finds
 * nothing suitable returns null, and Instead then starts again with another kind, so one slot can
 * pass through several kinds. Rewards are only created here, not granted. The table of offering
 * tiers must be loaded before an offering is rolled.
 */
using static Vorniks.Modifiers;

namespace Vorniks;

// Turns the kind that was rolled for a slot of the chest into an actual reward. Kinds that the player cannot use yet are replaced, if need
// be by gold.
partial class BonusManager
{
    /// <summary>
    /// The credits in any chest except guild chests, which have their own amounts by tier.
    /// </summary>
    public double bountyChestCreditsValue;

    /// <param name="tier">The tier of a guild chest; 0 for other chests.</param>
    public BonusObject GetRandomBonusObjectOfType(BonusType type, BonusType chestType, int tier) => type switch
    {
        BonusType.Gold => Amount(type, GetGoldValueForChestType(chestType)),
        BonusType.Gold5X => Amount(type, 5 * GetGoldValueForChestType(chestType)),
        BonusType.Gold10X => Amount(type, 10 * GetGoldValueForChestType(chestType)),
        BonusType.Credits => Amount(type, GetCreditsValueForChestType(chestType, tier)),
        BonusType.Energy => Amount(type, GetEnergyValueForChestType(chestType)),
        BonusType.Shards => Amount(type, GetShardsValueForChestType(chestType, tier)),
        BonusType.Gem => RollGem(chestType, tier),
        BonusType.Offering => Item(type, OfferingPrefix + (tier > 0 ? tier : RollOfferingTier())),
        BonusType.Object => RollLevels() ?? Instead(BonusType.Gold, chestType),
        BonusType.AbilityCharge => RollCharges(chestType, tier) ?? Instead(BonusType.Gold, chestType),
        BonusType.LegendaryObject => RollLegendary(chestType, tier) ?? Instead(BonusType.Gold, chestType),
        BonusType.ProfilePortrait => RollPortrait() ?? Instead(BonusType.Artefact, chestType),
        BonusType.Artefact => RollArtefact() ?? Instead(SubstituteForArtefact(chestType), chestType),
        _ => Amount(type, 1),
    };

    /// <summary>True if the player can find offerings of this tier in ordinary chests, and not only in guild chests of that tier.</summary>
    public bool IsOfferingInAnyChest(int tier) => OfferingTiers.GetValueOrDefault(tier) > 0;

    public double GetGoldValueForChestType(BonusType chestType)
    {
        var gold = chestType switch
        {
            BonusType.BountyChest => Game.GoldFromBountyChest,
            BonusType.FreeChest => Game.GoldFromFreeChest,
            BonusType.GoldChest => Game.GoldFromGoldChest,
            BonusType.ArenaBronzeChest => Game.GoldFromArenaChestBronze,
            BonusType.ArenaSilverChest => Game.GoldFromArenaChestSilver,
            BonusType.ArenaGoldChest or BonusType.MysteryChest or BonusType.LegendaryChest or BonusType.GuildChest =>
                Game.GoldFromArenaChestGold,
            _ => 0,
        };
        // The minimum applies after all factors, and also to chest types that are not listed
        // above. Gold5X and Gold10X multiply the result, so they give at least 5 or 10 times the
        // minimum.
        return Math.Max(Game.MinGoldFromChest, gold * Game.CurrentGoldMultiplier * Factor(ArtefactValue("gold_chest_artefact")));
    }

    public double GetEnergyValueForChestType(BonusType chestType)
    {
        var energy = chestType switch
        {
            BonusType.ArenaBronzeChest => Game.energyFromBronzeChest,
            BonusType.ArenaSilverChest => Game.energyFromSilverChest,
            BonusType.ArenaGoldChest or BonusType.LegendaryChest or BonusType.MysteryChest => Game.energyFromGoldChest,
            _ => 0,
        };
        // Everything is multiplied, so a chest type with a base of 0 stays at 0 whatever boosts
        // the player has.
        return energy * Factor(SkillValue("energyBoost")) * Factor(ArtefactValue("energy_artefact"))
            * Factor(Vip.VipBonusValue(BonusType.EnergyBoostPermanent))
            * Arena.GetCurrentEnergyMultiplier();
    }

    /// <summary>
    /// A guild chest of tier 3 starts from 40 shards, any other chest from 50; the factor of the
    /// node then applies to both.
    /// </summary>
    public double GetShardsValueForChestType(BonusType chestType, int tier) =>
        (InGuildChest(chestType, tier, [20, 30, 40, 50, 60]) ?? 50) * Factor(NodeValue("Shard hunter"));

    public double GetCreditsValueForChestType(BonusType chestType, int tier) =>
        InGuildChest(chestType, tier, [20, 25, 50, 75, 100]) ?? bountyChestCreditsValue;

    public int GetGemStackValueForChestType(BonusType chestType, int tier) => InGuildChest(chestType, tier, [2, 5, 7, 10, 15]) ?? 5;
    public int GetAbilitiesValueForChestType(BonusType chestType, int tier) => InGuildChest(chestType, tier, [3, 5, 7, 10, 15]) ?? 1;

    /// <summary>
    /// Tier 1 reads the first entry and tier 5 the fifth; a tier outside the list, such as 0 or 6,
    /// also reads the first. For other chests, null lets the caller use its own default.
    /// </summary>
    static int? InGuildChest(BonusType chestType, int tier, ReadOnlySpan<int> byTier) =>
        chestType != BonusType.GuildChest ? null : byTier[tier >= 1 && tier <= byTier.Length ? tier - 1 : 0];

    /// <summary>
    /// Replacements can follow one another: in a legendary chest, a missing portrait becomes an
    /// artefact and, if there is none either, an offering or an item. A new replacement must not
    /// lead back to a kind before it, or the calls would never end.
    /// </summary>
    BonusObject Instead(BonusType type, BonusType chestType) => GetRandomBonusObjectOfType(type, chestType, 0);

    /// <summary>An item gets at most as many free levels as it is behind the best one of its type, but at least one.</summary>
    static BonusObject? RollLevels()
    {
        if (Inventory.GetRandomUpgradableEquipment() is not { } item) return null;
        var level = item.GetRealCurrentLevel();
        var lag = Inventory.GetMaxLevelEquivalentItemType(item.type) - Game.GetLevelEquivalentForTierAndLevel(item.tier, level);
        // An item at level 7 of 10 that lags 5 behind has room for 3, so it gets 1 to 3 levels. If
        // the room is negative, the caller gives gold instead.
        var room = Math.Min(lag, item.maxLevel - level);
        return room < 0 ? null : Item(BonusType.Object, item.ItemId, Chance.Rules.Range(1, room + 1));
    }

    BonusObject RollGem(BonusType chestType, int tier)
    {
        // These chests give a stack of gems, whose size depends on the tier only in guild chests.
        if (chestType is BonusType.GuildChest or BonusType.LegendaryChest)
            return Amount(Rolls(50) ? BonusType.GemStackPower : BonusType.GemStackSpecial, GetGemStackValueForChestType(chestType, tier));
        // Without a suitable gem, the reward is Invalid. Holding leaves it out, so the chest has
        // one reward fewer.
        return Inventory.GetRandomGemOfLevel(1) is { } gem ? Item(BonusType.Gem, gem.ItemId) : Amount(BonusType.Invalid, 0);
    }

    /// <summary>
    /// The weights depend on the highest tier ever unlocked. The lookup throws if the table has no
    /// row for that tier.
    /// </summary>
    int RollOfferingTier() => CommonUtils.GetObjectFromChancesInDictionary(OfferingTiers);

    /// <summary>
    /// Picks among unlocked abilities only. The pattern requires at least one, so Pick never gets
    /// an empty list.
    /// </summary>
    BonusObject? RollCharges(BonusType chestType, int tier) =>
        Inventory.abilities.Where(ability => ability.IsUnlocked).ToArray() is [_, ..] known
            ? Amount(BonusTypeForAbility(Chance.Rules.Pick(known).ItemId, charge: true), GetAbilitiesValueForChestType(chestType, tier))
            : null;

    /// <summary>
    /// A guild chest draws from its own tier, whatever tier the player has reached.
    /// </summary>
    static BonusObject? RollLegendary(BonusType chestType, int tier) =>
        Inventory.GetRandomLegendaryItemDrop(chestType == BonusType.GuildChest ? tier : Game.maxTier) is { } item
            ? Item(BonusType.LegendaryObject, item.ItemId)
            : null;

    static BonusObject? RollPortrait() =>
        Graphics.avatars.GetAvatarsForCategory(ProfileAvatar.Category.LegendaryChest, lockedOnly: true) is [_, ..] locked
            ? Item(BonusType.ProfilePortrait, Chance.Rules.Pick(locked).id, 0)
            : null;

    /// <summary>
    /// Returns null while artefacts are locked, when none can be drawn, or when the inventory
    /// prefers another reward to the one drawn.
    /// </summary>
    static BonusObject? RollArtefact() =>
        Game.IsFeatureUnlocked("artefacts") && Inventory.GetRandomArtefact() is { } artefact
        && !Inventory.ShouldSwitchArtefactForAnotherBonus(artefact)
            ? Item(BonusType.Artefact, artefact.ItemId)
            : null;

    /// <summary>
    /// The order matters: the second case gets legendary chests only while artefacts are locked. No
    /// case returns Artefact, which would roll the same kind again.
    /// </summary>
    static BonusType SubstituteForArtefact(BonusType chestType) => (chestType, Game.IsFeatureUnlocked("artefacts")) switch
    {
        (BonusType.LegendaryChest, true) => BonusType.Offering,
        (BonusType.LegendaryChest or BonusType.MysteryChest, _) => BonusType.Object,
        (BonusType.ArenaBronzeChest or BonusType.ArenaSilverChest or BonusType.ArenaGoldChest, false) => BonusType.Gem,
        _ => BonusType.Gold,
    };

    static BonusObject Amount(BonusType type, double amount) => new() { bonusType = type, bonusNumber = amount };

    static BonusObject Item(BonusType type, string id, double amount = 1) =>
        new() { bonusType = type, inventoryItemId = id, bonusNumber = amount };
}
