namespace Vorniks;

partial class UpgradableObject
{
    /// <summary>Skill points that were earned by level-ups but not collected yet.</summary>
    public int skillPointsToCollect;

    /// <summary>Free levels that the player is still owed for finding the item again.</summary>
    public int duplicates;

    int storedLevel = 1;

    /// <summary>
    /// The level that the item fights at. A boss hunt makes players equal: items of its tier have their highest level and all others level
    /// 1, whatever the player has bought.
    /// </summary>
    public int currentLevel
    {
        get
        {
            if (!Hunts.challengeModeOn) return storedLevel;
            var huntTier = (Hunts.activeChallenge ?? Hunts.currentChallenge)?.tier ?? 0;
            return huntTier == 0 || huntTier == tier ? maxLevel : 1;
        }
        set
        {
            storedLevel = value;
            valueCached = false;
        }
    }

    /// <summary>Items of the top tier can go beyond it.</summary>
    public int maxLevel => Game.numberOfLevelsForItems[tier - 1];

    /// <summary>Checks the stored level, because the temporary level in a boss hunt must not affect anything permanent.</summary>
    public bool HasLevelsLeft => storedLevel < maxLevel || IsMaxTier();

    // If price and gold were both infinite, paying would leave NaN gold.
    bool IsAffordable => double.IsFinite(upgradeCost) && Inventory.totalGold >= upgradeCost;

    /// <summary>The level that the player has earned, even during a boss hunt.</summary>
    public int GetRealCurrentLevel() => storedLevel;

    public bool IsMaxTier() => tier >= Game.maxTier;

    public bool IsUpgradable() => currentLevel < maxLevel || IsMaxTier();

    /// <summary>The gold for going from this level to the next.</summary>
    public double GetUpgradeCostForLevel(int level)
    {
        var cost = Growth.AtLevel(Game.GetLevelEquivalentForTierAndLevel(tier, level), Game.itemCostInitial, Game.itemCostLevelMultiplier);
        return Inventory.AfterDiscount(cost * multiplier, "cost_artefact");
    }

    /// <summary>Also clears the free levels that are owed to an item that has no levels left.</summary>
    public bool IsUpgradePossible()
    {
        if (!IsUnlocked) return false;
        if (HasLevelsLeft) return duplicates > 0 || IsUpgradable() && IsAffordable;
        duplicates = 0;
        return false;
    }

    /// <param name="silent">True for no sound, notification or perk gift. The caller must then check for unlocked tiers.</param>
    public virtual void Upgrade(bool silent)
    {
        if (!IsUpgradePossible()) return;
        if (duplicates > 0) duplicates--;
        else Inventory.totalGold -= upgradeCost;

        var powerBefore = silent ? 0 : GetCurrentPowerValue();
        currentLevel = storedLevel + 1;
        skillPointsToCollect++;
        if (silent) return;

        Sound.PlayLevelUpSound();
        var gain = new Dictionary<object, object?> { ["upgradeValue"] = GetCurrentPowerValue() - powerBefore };
        NotificationCenter.PostNotification("objectUpgraded", this, gain);
        foreach (var perk in perks)
            if (perk.unlockLevel == storedLevel) UnlockPerk(perk);
    }

    /// <summary>Gives the item one level for every copy that was found again.</summary>
    public void TakeFreeLevels()
    {
        if (!IsUnlocked || !IsUpgradable()) return;
        while (duplicates > 0) Upgrade(silent: false);
    }

    public void CollectSkillPoints()
    {
        Inventory.skillPoints += skillPointsToCollect;
        skillPointsToCollect = 0;
        NotificationCenter.PostNotification("skillPointsCollected");
    }
}
