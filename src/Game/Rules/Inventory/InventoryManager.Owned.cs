namespace Vorniks;

// Questions that screens, rewards and hints ask about the player's items.
partial class InventoryManager
{
    IEnumerable<UpgradableObject> OwnedEquipment => allUpgradableObjectsArray.Where(item => item.IsUnlocked);

    public bool AreUnlockedObjectsOfType(ItemType type) => GetObjectsOfType(type).Any(item => item.IsUnlocked);

    public bool HasArtefacts() => artefacts.Exists(artefact => artefact.IsUnlocked);

    /// <summary>Owned weapons, armours or minions; the artefacts are in <see cref="GetUnlockedArtefacts"/>.</summary>
    public List<UpgradableObject> getUnlockedObjectsOfType(ItemType type, bool includeTierLocked) => type == ItemType.Artefact
        ? throw new ArgumentException($"Artefacts are no equipment: ask {nameof(GetUnlockedArtefacts)}.", nameof(type))
        : [.. OwnedOfType(type).Where(item => includeTierLocked || item.IsTierUnlocked())];

    public List<Artefact> GetUnlockedArtefacts() => artefacts.FindAll(artefact => artefact.IsUnlocked);

    /// <param name="maxTier">A negative number means no limit.</param>
    public List<UpgradableObject> getUnlockedObjectsOfTypeWithMaxTier(ItemType type, int maxTier) =>
        [.. OwnedOfType(type).Where(item => item.IsTierUnlocked() && item.tier <= (maxTier < 0 ? Game.maxTier : maxTier))];

    public List<UpgradableObject> GetUnlockedItemsOfTier(int tier) => [.. OwnedEquipment.Where(item => item.tier == tier)];

    /// <summary>
    /// The highest level among the player's items of this type, converted to levels of tier 1; 0 without items. Items of locked tiers and
    /// the temporary levels of a boss hunt do not count.
    /// </summary>
    public int GetMaxLevelEquivalentItemType(ItemType type) =>
        OwnedOfType(type).Where(item => item.IsTierEarned()).Select(LevelEquivalent).DefaultIfEmpty().Max();

    /// <summary>
    /// The difference between the player's best and worst item, in levels of tier 1; far below 0 without items. Items of locked tiers and
    /// the temporary levels of a boss hunt do not count.
    /// </summary>
    public int GetMaxLevelDifference()
    {
        var (lowest, highest) = (10_000, 0);
        foreach (var item in allUpgradableObjectsArray)
            if (item.IsUnlocked && item.IsTierEarned())
                (lowest, highest) = (Math.Min(lowest, LevelEquivalent(item)), Math.Max(highest, LevelEquivalent(item)));
        return highest - lowest;
    }

    /// <summary>0 if no item of the type is worn.</summary>
    public int GetNumberOfPossibleUpgradesOfType(ItemType type)
    {
        if (GetCurrentObjectOfType(type) == null) return 0;

        // Called for every coin that lands, so it must not allocate.
        var items = EquipmentOfType(type);
        var count = 0;
        for (var i = 0; i < items.Count; i++)
            if (items[i].IsUpgradePossible()) count++;
        return count;
    }

    /// <summary>Used for a beginner's hint, so it is null once every upgrade costs a hundred million or more.</summary>
    public UpgradableObject? GetCheapestUpgradableObject()
    {
        // A loop rather than LINQ, because the hint that points at the item calls this every frame.
        var (cheapest, lowestCost) = (default(UpgradableObject), 1e8);
        foreach (var item in allUpgradableObjectsArray)
            if (item.IsUnlocked && item.upgradeCost is > 0 and var cost && cost < lowestCost) (cheapest, lowestCost) = (item, cost);
        return cheapest;
    }

    /// <summary>The strongest weapon that the player can use; null if that is the current one.</summary>
    public Weapon? FindBetterWeapon()
    {
        var strongest = currentWeapon;
        foreach (var weapon in weapons)
            if (weapon.IsUnlocked && weapon.IsTierUnlocked() && weapon.Strength > strongest.Strength) strongest = weapon;
        return strongest == currentWeapon ? null : strongest;
    }

    IEnumerable<UpgradableObject> OwnedOfType(ItemType type) => EquipmentOfType(type).Where(item => item.IsUnlocked);

    static int LevelEquivalent(UpgradableObject item) =>
        Game.GetLevelEquivalentForTierAndLevel(item.tier, item.GetRealCurrentLevel());
}
