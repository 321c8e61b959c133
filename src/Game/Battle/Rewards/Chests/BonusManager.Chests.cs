namespace Vorniks;

// Rolls the content of chests. The code that opens a chest collects the rewards.
partial class BonusManager
{
    const string LegendaryTable = "legendaryChestItem_";

    /// <summary>
    /// The first unlocked tier in which the player owned no item when the tiers were last checked, or 0. The game never uses it: chests
    /// choose equipment at random.
    /// </summary>
    public int forcedTierForNextObject;

    public ItemType forceObjectType;

    /// <summary>Does nothing if a tier is already set.</summary>
    public void SetForcedTierForNextObject(int tier, ItemType type)
    {
        if (forcedTierForNextObject < 1) (forcedTierForNextObject, forceObjectType) = (tier, type);
    }

    public Chest NewBountyChest()
    {
        if (!hardcodedBountyChests.TryGetValue(++Game.bountyChestIndex, out var drops))
            return Fill(RollSlots("bounty_item_"), BonusType.BountyChest);
        return Holding(drops.Select(drop => drop.Type switch
        {
            BonusType.Gem =>
                Item(BonusType.Gem, InventoryManager.GetGemIdForLevelAndType(1, InventoryManager.GemTypeFromGemString(drop.Value))),
            _ => GetRandomBonusObjectOfType(drop.Type == BonusType.Object ? BonusType.Gold : drop.Type, BonusType.BountyChest, 0),
        }));
    }

    /// <param name="arenaChestTier">The bronze, silver or gold arena chest.</param>
    public Chest NewArenaChest(BonusType arenaChestTier)
    {
        // The first arena chests have a fixed content, which includes artefacts. So chests are only counted once the player can use
        // artefacts.
        if (Game.IsFeatureUnlocked("artefacts")) Game.arenaChestIndex++;
        if (hardcodedArenaChests.TryGetValue(Game.arenaChestIndex, out var drops))
            return Holding(drops.Select(drop =>
                drop.Type == BonusType.Artefact ? Item(drop.Type, drop.Value) : GetRandomBonusObjectOfType(drop.Type, arenaChestTier, 0)));

        var metal = arenaChestTier switch { BonusType.ArenaGoldChest => "Gold", BonusType.ArenaSilverChest => "Silver", _ => "Bronze" };
        return Fill(RollSlots($"arena{metal}ChestItem_"), arenaChestTier);
    }

    /// <summary>Also starts the countdown to the next free chest.</summary>
    public Chest NewFreeChest()
    {
        var chest = Fill(RollSlots("free_item_").Select(GoldUntilGemsAreKnown), BonusType.FreeChest);
        (freeChestDate, freeChestAvailable) = (DateTime.MinValue, false);
        UpdateFreeChestTimers();
        NotificationCenter.PostNotification(ShopItemsChanged);
        return chest;
    }

    public Chest NewGuildChest(int tier)
    {
        var chest = Fill(RollSlots("guildChestItem_").Select(GoldUntilGemsAreKnown), BonusType.GuildChest, tier);
        NotificationCenter.PostNotification(ShopItemsChanged);
        return chest;
    }

    public Chest NewMysteryChest() => Fill(RollSlots("mysteryChestItem_"), BonusType.MysteryChest);

    /// <summary>In the two tutorials that give the player such a chest, it contains what their next step needs.</summary>
    public Chest NewLegendaryChest()
    {
        if (Tutorials.LessonWithChest is not { } tutorial) return Fill(RollSlots(LegendaryTable), BonusType.LegendaryChest);

        var tier = Inventory.GetMaxUnlockedTierEver();
        var (gift, rarity) = tutorial == Lesson.Offerings
            ? (Item(BonusType.Offering, OfferingPrefix + tier), BlessingData.Type.Epic)
            : (GetRandomBonusObjectOfType(BonusType.Gem, BonusType.LegendaryChest, 0), BlessingData.Type.Uncommon);
        var shards = Amount(BonusType.Shards, (int)BlessingManager.GetBlessingShardPrice(rarity, tier, isReroll: false));
        var chest = Holding([gift, shards, GetRandomBonusObjectOfType(BonusType.LegendaryObject, BonusType.LegendaryChest, 0)]);
        Lesson.Complete(tutorial);
        return chest;
    }

    /// <summary>The rewards that the boss of a bounty drops on the ground.</summary>
    public Chest NewBountyDrop()
    {
        var kinds = RollSlots("bounty_drop_item_");
        if (ArtefactStrikes("10x_gold_boost")) kinds[^1] = BonusType.Gold10X;
        var chest = Fill(kinds.Where(kind => kind != BonusType.Nothing), BonusType.BountyChest);
        chest.chestItems.RemoveAll(item => item.inventoryItemId switch
        {
            PowerGemId => !Game.IsFeatureUnlocked("power_gem"),
            SpecialGemId => !Game.IsFeatureUnlocked("special_gem"),
            _ => false,
        });
        return chest;
    }

    /// <summary>Returns the gold of a gold chest, and takes one such chest from the stock.</summary>
    public BonusObject NewGoldChest()
    {
        if (Inventory.goldChestNumber > 0) Inventory.goldChestNumber -= 1;
        return GetRandomBonusObjectOfType(BonusType.Gold, BonusType.GoldChest, 0);
    }

    /// <summary>How many of a hundred legendary chests contain a legendary item.</summary>
    public double LegendaryChance => Slots.Sum(slot =>
        chestItemChances.GetValueOrDefault(LegendaryTable + slot)?.dropChances.GetValueOrDefault(BonusType.LegendaryObject) ?? 0);

    /// <summary>Makes sure that one of the next <paramref name="nbRolls"/> legendary chests contains a legendary item.</summary>
    public void GuaranteeLegendary(int nbRolls)
    {
        foreach (var slot in Slots)
            if (chestItemChances.GetValueOrDefault(LegendaryTable + slot)?.GuaranteeBonus(BonusType.LegendaryObject, nbRolls) == true)
                return;
    }

    BonusType[] RollSlots(string table) =>
        Array.ConvertAll(Slots, slot => chestItemChances.GetValueOrDefault(table + slot)?.GetNextDrop() ?? BonusType.Invalid);

    Chest Fill(IEnumerable<BonusType> kinds, BonusType chestType, int tier = 0) =>
        Holding(kinds.Select(kind => GetRandomBonusObjectOfType(kind, chestType, tier)));

    static Chest Holding(IEnumerable<BonusObject> rewards) =>
        new() { chestItems = [.. rewards.Where(reward => reward.bonusType != BonusType.Invalid)] };

    static BonusType GoldUntilGemsAreKnown(BonusType kind) => kind == BonusType.Gem && !Inventory.HasGems() ? BonusType.Gold : kind;

    static bool ArtefactStrikes(string artefactId) => Modifiers.Rolls(Inventory.ArtefactValue(artefactId));
}
