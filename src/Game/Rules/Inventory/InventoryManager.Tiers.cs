namespace Vorniks;

// Higher tiers are unlocked separately for weapons, armours and minions, once an item of the tier below has reached a certain level.
partial class InventoryManager
{
    /// <summary>The highest unlocked tier of each <see cref="ItemType"/>.</summary>
    public readonly int[] maxUnlockedTiers = [1, 1, 1];

    public bool IsTierUnlockedForItemType(int tier, ItemType type) => maxUnlockedTiers[(int)type] >= tier;

    public int GetMaxTierForItemType(ItemType type) => Math.Clamp(maxUnlockedTiers[(int)type], 1, Game.maxTier);

    /// <summary>The level that an item of the tier below must reach; 0 for a tier that is always unlocked.</summary>
    public int GetUnlockLevelForTier(int tier) => tier switch
    {
        2 => Game.levelIncrementForTier2 - 1,
        3 => Game.levelIncrementForTier3 - 1,
        4 => Game.levelIncrementForTier4 - 1,
        5 => Game.levelIncrementForTier5 - 1,
        _ => 0,
    };

    /// <summary>The message that tells the player how to unlock the item's tier.</summary>
    public string TierLockedMessage(UpgradableObject item)
    {
        var kind = item.type switch { ItemType.Armor => "ANY_ARMOUR", ItemType.Robot => "ANY_MINION", _ => "ANY_WEAPON" };
        return Locale.GetString(
            "TIER_LOCKED_MESSAGE", item.tier, item.tier - 1, GetUnlockLevelForTier(item.tier), Locale.GetString(kind));
    }

    /// <summary>Unlocks the tiers that the player has earned, and notes the first unlocked one in which the player owns nothing.</summary>
    public void CheckTierUnlock()
    {
        for (var tier = 2; tier <= Game.maxTier; tier++)
            foreach (var type in EquipmentTypes)
            {
                if (!IsTierUnlockedForItemType(tier, type) && GetMaxLevelForTierAndItemType(tier - 1, type) >= GetUnlockLevelForTier(tier))
                    maxUnlockedTiers[(int)type] = tier;
                if (IsTierUnlockedForItemType(tier, type) && !AreAnyObjectsUnlockedForItemType(tier, type))
                    Bonuses.SetForcedTierForNextObject(tier, type);
            }
    }

    /// <summary>
    /// The highest level that the player has earned with an item of this tier; 0 without an item. The temporary levels of a boss hunt do
    /// not count.
    /// </summary>
    public int GetMaxLevelForTierAndItemType(int tier, ItemType type)
    {
        var (items, highest) = (EquipmentOfType(type), 0);
        for (var i = 0; i < items.Count; i++)
            if (items[i].IsUnlocked && items[i].tier == tier) highest = Math.Max(highest, items[i].GetRealCurrentLevel());
        return highest;
    }

    /// <summary>Whether the player owns an item of this tier or a higher one.</summary>
    public bool AreAnyObjectsUnlockedForItemType(int tier, ItemType type) => CountOwnedFromTier(tier, type) >= 1;

    /// <summary>Whether the player owns two items of this tier or higher ones.</summary>
    public bool AreEnoughObjectUnlockedForOffer(int tier, ItemType type) => CountOwnedFromTier(tier, type) >= 2;

    /// <summary>The highest tier among the player's items, even if that tier is locked now.</summary>
    public int GetMaxUnlockedTierEver() => OwnedEquipment.Max(item => (int?)item.tier) ?? 1;

    int CountOwnedFromTier(int tier, ItemType type)
    {
        var (items, count) = (EquipmentOfType(type), 0);
        for (var i = 0; i < items.Count; i++)
            if (items[i].IsUnlocked && items[i].tier >= tier) count++;
        return count;
    }
}
