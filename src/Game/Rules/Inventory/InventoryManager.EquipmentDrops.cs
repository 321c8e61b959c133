namespace Vorniks;

// Drops of equipment, whether or not the player already owns it. They are counted, so that no type falls behind the others.
partial class InventoryManager
{
    const int LargestLead = 3, NewFirstTierChance = 150, CheapChance = 100;

    /// <summary>
    /// The most likely items are new ones of tier 1, and those whose next level costs the least gold. If a type is three drops ahead of
    /// another, it has to wait.
    /// </summary>
    public UpgradableObject? GetRandomEquipment()
    {
        var (fewest, most) = (nbDrops.Min(), nbDrops.Max());
        var candidates = allUpgradableObjectsArray
            .Where(item => most - fewest < LargestLead || nbDrops[(int)item.type] < most)
            .Where(item => item is { upgradeCost: >= 0, premium: false } && IsTierUnlockedForItemType(item.tier, item.type))
            .OrderBy(item => item.IsUnlocked).ThenBy(item => item.upgradeCost).ToArray();
        if (candidates is not [var first, ..]) return null;
        var cheap = first.IsUnlocked ? first.upgradeCost : first.upgradeCost / 2;
        return Dropped(candidates[CommonUtils.GetOptionFromChances([.. candidates.Select(item => EquipmentChance(item, cheap))])]);
    }

    public UpgradableObject? GetRandomEquipmentOfTierAndType(int tier, ItemType type)
    {
        var wanted = Math.Min(tier, Game.maxTier);
        var candidates = EquipmentOfType(type).Where(item => item.tier == wanted && item is { upgradeCost: > 0, premium: false }).ToArray();
        return candidates.Length == 0 ? null : Dropped(Chance.Rules.Pick(candidates));
    }

    static double EquipmentChance(UpgradableObject item, double cheap) => item switch
    {
        { IsUnlocked: false, tier: 1 } => NewFirstTierChance,
        _ when item.upgradeCost <= cheap => CheapChance,
        _ => Math.Max(1, Math.Truncate(cheap * CheapChance / item.upgradeCost)),
    };

    UpgradableObject Dropped(UpgradableObject item)
    {
        nbDrops[(int)item.type]++;
        return item;
    }
}
