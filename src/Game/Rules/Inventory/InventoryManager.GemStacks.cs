namespace Vorniks;

// Finding and counting gems. A gem is in one place at a time: its stack, a socket, a fuse slot or the player's hand.
partial class InventoryManager
{
    public static string GetGemIdForLevelAndType(int level, GemType type) => $"{(int)type}:{level}";

    public static string GemStringFromGemType(GemType type) => Locale.GetString(type == GemType.Power ? "POWER_GEM" : "SPECIAL_GEM");

    public static string GemStringNotLocalizedFromGemType(GemType type) => type == GemType.Power ? "power_gem" : "special_gem";

    public static GemType GemTypeFromGemString(string? gemString) =>
        string.Equals(gemString, "Special Gem", StringComparison.OrdinalIgnoreCase) ? GemType.Special : GemType.Power;

    public Gem? GetGem(GemType type, int level)
    {
        foreach (var gem in gems)
            if (gem.gemType == type && gem.level == level) return gem;
        return null;
    }

    /// <summary>The kinds and levels whose stacks are not empty.</summary>
    public List<Gem> GetCurrentGems() => gems.FindAll(gem => gem.stackSize > 0);

    /// <summary>The total number of gems in all stacks.</summary>
    public int GetCurrentGemsNumber()
    {
        var number = 0;
        foreach (var gem in gems) number += gem.stackSize;
        return number;
    }

    public bool HasPowerGems() => gems.Exists(gem => gem.gemType == GemType.Power && gem.stackSize > 0);

    public bool HasSpecialGems() => GetFirstSpecialGem() != null;

    public Gem? GetFirstSpecialGem() => gems.Find(gem => gem.gemType == GemType.Special && gem.stackSize > 0);

    /// <summary>Whether the player has any gem, in a stack or in a socket.</summary>
    public bool HasGems() =>
        GetCurrentGemsNumber() > 0 || allUpgradableObjectsArray.Exists(item => item.IsUnlocked && item.gems is not [null, null, null]);

    /// <summary>The bonus that the gems of one kind give to the worn item.</summary>
    public double GetGemIncreaseValueOnItemType(GemType gemType, ItemType itemType) =>
        GetCurrentObjectOfType(itemType)?.GetGemIncrease(gemType) ?? 0;

    /// <summary>Empties the first sockets that hold this gem. The gems do not go back to their stack.</summary>
    /// <param name="number">0 empties them all.</param>
    /// <returns>How many were emptied.</returns>
    public int UnequipGem(Gem gem, int number)
    {
        var emptied = 0;
        foreach (var item in allUpgradableObjectsArray)
            for (var slot = 0; slot < item.gems.Length; slot++)
            {
                if (item.gems[slot] != gem) continue;
                item.UnequipGemFromSlot(slot, postNotification: true, updateBackupGems: true);
                if (++emptied == number) return emptied;
            }
        return emptied;
    }

    /// <summary>Gems in the fuse slots count as equipped.</summary>
    public void RecalculateEquippedGemsNumber()
    {
        foreach (var gem in gems) gem.equippedGemsNumber = 0;
        foreach (var gem in OwnedEquipment.SelectMany(item => item.gems).Concat(gemsForFuse).OfType<Gem>()) gem.equippedGemsNumber++;
    }
}
