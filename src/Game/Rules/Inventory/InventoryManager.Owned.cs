namespace Vorniks;

// What screens, rewards and hints ask about the items that the player owns.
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

    /// <param name="maxTier">Negative for no limit.</param>
    public List<UpgradableObject> getUnlockedObjectsOfTypeWithMaxTier(ItemType type, int maxTier) =>
        [.. OwnedOfType(type).Where(item => item.IsTierUnlocked() && item.tier <= (maxTier < 0 ? Game.maxTier : maxTier))];

    public List<UpgradableObject> GetUnlockedItemsOfTier(int tier) => [.. OwnedEquipment.Where(item => item.tier == tier)];

    /// <summary>Among the items that can be worn outside a boss hunt, at the levels that the player has earned; 0 without any.</summary>
    public int GetMaxLevelEquivalentItemType(ItemType type) =>
        OwnedOfType(type).Where(item => item.IsTierEarned()).Select(LevelEquivalent).DefaultIfEmpty().Max();

    /// <summary>How far the weakest of those items lags behind the best; far below 0 without any.</summary>
    public int GetMaxLevelDifference()
    {
        var (lowest, highest) = (10_000, 0);
        foreach (var item in allUpgradableObjectsArray)
            if (item.IsUnlocked && item.IsTierEarned())
                (lowest, highest) = (Math.Min(lowest, LevelEquivalent(item)), Math.Max(highest, LevelEquivalent(item)));
        return highest - lowest;
    }

    /// <summary>0 while nothing of the type is worn.</summary>
    public int GetNumberOfPossibleUpgradesOfType(ItemType type)
    {
        if (GetCurrentObjectOfType(type) == null) return 0;

        // Asked for every coin that lands, so it makes no garbage.
        var items = EquipmentOfType(type);
        var count = 0;
        for (var i = 0; i < items.Count; i++)
            if (items[i].IsUpgradePossible()) count++;
        return count;
    }

    /// <summary>For a beginner's hint, so null once everything costs a hundred million or more.</summary>
    public UpgradableObject? GetCheapestUpgradableObject()
    {
        // A loop, because the hint that points at it asks in every frame.
        var (cheapest, lowestCost) = (default(UpgradableObject), 1e8);
        foreach (var item in allUpgradableObjectsArray)
            if (item.IsUnlocked && item.upgradeCost is > 0 and var cost && cost < lowestCost) (cheapest, lowestCost) = (item, cost);
        return cheapest;
    }

    /// <summary>The strongest that he could use instead; null while he uses that.</summary>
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
