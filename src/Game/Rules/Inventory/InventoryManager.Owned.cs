namespace Vorniks;

// What screens, rewards and hints ask about the items that the player owns.
partial class InventoryManager
{
    const double GainBeyondTaste = 50;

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
        [.. OwnedOfType(type).Where(item => item.IsTierUnlocked() && item.tier <= (maxTier < 0 ? GameManager.Instance.maxTier : maxTier))];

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

    public bool CanImproveGearInUse =>
        currentWeapon.IsUpgradePossible() || currentArmor.IsUpgradePossible() || currentRobot.IsUpgradePossible();

    /// <summary>For a beginner's hint, so null once everything costs a hundred million or more.</summary>
    public UpgradableObject? GetCheapestUpgradableObject()
    {
        // A loop, because the hint that points at it asks in every frame.
        var (cheapest, lowestCost) = (default(UpgradableObject), 1e8);
        foreach (var item in allUpgradableObjectsArray)
            if (item.IsUnlocked && item.upgradeCost is > 0 and var cost && cost < lowestCost) (cheapest, lowestCost) = (item, cost);
        return cheapest;
    }

    /// <summary>Of those that may be worn, by the number that the player sees. What he wears goes before its equals.</summary>
    public UpgradableObject? FindStrongest(ItemType type)
    {
        // Without an enumerator, because a hint that points at it asks in every frame.
        var strongest = GetCurrentObjectOfType(type) is { } worn && MayBeWorn(worn) ? worn : null;
        var items = EquipmentOfType(type);
        for (var i = 0; i < items.Count; i++)
            if (items[i] is { IsUnlocked: true } item && MayBeWorn(item)
                && item.GetPowerWhenWorn() > (strongest?.GetPowerWhenWorn() ?? 0)) strongest = item;
        return strongest;
    }

    /// <summary>In the fight at hand, if he owns it.</summary>
    public static bool MayBeWorn(UpgradableObject item) =>
        ChallengeManager.Instance is { challengeModeOn: true } hunt ? hunt.Admits(item) : item.IsTierUnlocked();

    /// <summary>Null while he wears the strongest.</summary>
    public UpgradableObject? FindBetterSpare(ItemType type) =>
        FindStrongest(type) is { } item && IsImprovement(item) ? item : null;

    /// <summary>
    /// Whether he would be stronger with it than with what he wears, whose blessing may end with that, and strengthen the other two.
    /// </summary>
    public bool IsImprovement(UpgradableObject item)
    {
        var lost = GetCurrentObjectOfType(item.type)?.blessing is { data.skill.isSkillMultiplying: true } blessing
            && HelpsOthers(blessing, item.type)
            ? blessing.Value
            : 0;
        return !ServesByBlessing(item.type) && GainFrom(item) > 1 + lost;
    }

    /// <summary>
    /// Most of the damage is the hero's own. So a minion whose blessing counts while he is worn may be worth more than one who hits a
    /// thousand times as hard. One whom an evolution has put beside him must be worth it for sure.
    /// </summary>
    public bool ServesByBlessing(ItemType type) => type == ItemType.Robot && currentRobot.blessing is { } blessing
        && HelpsOthers(blessing, type) && (blessing.data.skill.isSkillMultiplying || !WearsUntouchedStarter(type));

    /// <summary>Only while it is worn, and in more than its own number, which tells already what that loses.</summary>
    static bool HelpsOthers(Blessing blessing, ItemType type) => !blessing.data.permanent && type != blessing.id switch
    {
        "lifeValue" => ItemType.Armor,
        "autoAttackValue" => ItemType.Robot,
        _ => ItemType.Weapon,
    };

    /// <summary>Of all three kinds, the one that he lacks most.</summary>
    public UpgradableObject? FindBetterSpare()
    {
        var best = default(UpgradableObject);
        foreach (var type in EquipmentTypes)
            if (FindBetterSpare(type) is { } item && (best == null || GainFrom(item) > GainFrom(best))) best = item;
        return best;
    }

    /// <summary>
    /// What he wears is weaker than a piece in his bag, and either so much that no perk makes up for it, or he has not chosen it.
    /// </summary>
    public bool IsOutclassed(ItemType type) =>
        FindBetterSpare(type) is { } item && (WearsUntouchedStarter(type) || GainFrom(item) >= GainBeyondTaste);

    /// <summary>How many times as strong he would be with it.</summary>
    double GainFrom(UpgradableObject item) => GetCurrentObjectOfType(item.type) is { } worn && MayBeWorn(worn)
        ? item.GetPowerWhenWorn() / item.SecondsPerBlow / (worn.GetPowerWhenWorn() / worn.SecondsPerBlow)
        : double.PositiveInfinity;

    /// <summary>As an evolution or a restart has dressed him. A beginner, who has just these, learns of better ones from a lesson.</summary>
    bool WearsUntouchedStarter(ItemType type) =>
        GameManager.Instance.evolutionStage > 1
        && GetCurrentObjectOfType(type) is { currentLevel: 1 } worn && worn == EquipmentOfType(type)[0];

    IEnumerable<UpgradableObject> OwnedOfType(ItemType type) => EquipmentOfType(type).Where(item => item.IsUnlocked);

    static int LevelEquivalent(UpgradableObject item) =>
        GameManager.Instance.GetLevelEquivalentForTierAndLevel(item.tier, item.GetRealCurrentLevel());
}
