namespace Vorniks;

// Picks the item that a chest or another reward contains. Null means that no item fits, and the reward becomes something else.
partial class InventoryManager
{
    /// <summary>How many weapons, armours and minions have dropped so far. Saved games keep these numbers.</summary>
    readonly int[] nbDrops = new int[3];

    public List<int> GetNbDrops() => [.. nbDrops];

    public void SetNbDrops(IReadOnlyList<int> values)
    {
        for (var i = 0; i < Math.Min(values.Count, nbDrops.Length); i++) nbDrops[i] = values[i];
    }

    /// <summary>Picks one of the player's items that can still gain levels.</summary>
    public UpgradableObject? GetRandomUpgradableEquipment() => PickOwned(item => item.HasLevelsLeft && item.IsTierEarned());

    /// <summary>Picks one of the player's items that are not legendary yet: from this tier, or otherwise from a lower one.</summary>
    public UpgradableObject? GetRandomLegendaryItemDrop(int tier) =>
        PickOwned(item => !item.isLegendary && item.tier == tier) ?? PickOwned(item => !item.isLegendary && item.tier < tier);

    public Gem? GetRandomGemOfLevel(int level) => GetGem((GemType)Chance.Rules.Range(0, 2), Math.Min(level, Gem.MAX_GEM_LEVEL));

    /// <summary>Picks an artefact from the arena worlds reached so far. Those with the lowest levels are by far the most likely.</summary>
    public Artefact? GetRandomArtefact()
    {
        Artefact[] pool = [.. FilteredArtefactsArray().Where(artefact => !artefact.IsAtMaxLevel)];
        if (pool.Length == 0) return null;
        var lowest = pool.Min(artefact => artefact.currentLevel);
        return pool[CommonUtils.GetOptionFromChances([.. pool.Select(artefact => ArtefactChance(artefact.currentLevel - lowest))])];
    }

    /// <summary>The higher the level of a drawn artefact, the more likely the player gets something else instead.</summary>
    public bool ShouldSwitchArtefactForAnotherBonus(Artefact artefact)
    {
        var level = artefact.currentLevel;
        if (level < 2) return false;
        var percentKept = level > 10 ? 100f / level / 2 : 100f / level;
        return percentKept < CommonUtils.GetRandomChance();
    }

    /// <summary>Always empty: <see cref="DailySpecialsManager"/> chooses its items itself.</summary>
    public List<InventoryObject> GetDailySpecials() => [];

    UpgradableObject? PickOwned(Func<UpgradableObject, bool> fits) =>
        OwnedEquipment.Where(fits).ToArray() is [_, ..] candidates ? Chance.Rules.Pick(candidates) : null;

    IEnumerable<Artefact> FilteredArtefactsArray() => Arena.arenaTiers
        .Take(Arena.currentArenaIndex + 1)
        .SelectMany(arena => arena.artefacts)
        .Select(id => artefactsDictionary.GetValueOrDefault(id))
        .OfType<Artefact>();

    static double ArtefactChance(int levelsAboveLowest) =>
        levelsAboveLowest == 0 ? 100 : Math.Max(1, 100 / ((levelsAboveLowest + 2) * (levelsAboveLowest + 2)));
}
