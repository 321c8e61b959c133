namespace Vorniks;

// The conditions under which a bundle is offered to a player. A condition that is 0 or empty does not apply.
partial class Bundle
{
    public bool isEnabled;
    public int minStage, maxStage, minLevel, maxLevel, minVipPoints, maxVipPoints, minTierUnlocked, minLegendary;

    /// <summary>The player's value must equal this exactly, not just reach it.</summary>
    public int arenaWorld, ltePlayed;

    public string featureUsed = "";

    /// <summary>A player is offered at most one bundle of each group.</summary>
    public string bundleGroup = "";

    /// <summary>Bundles with the lowest number are activated first.</summary>
    public int priority;

    /// <summary>Puts the bundle on offer if the player meets all conditions.</summary>
    public void Activate()
    {
        if (!isEnabled || activationDate != default || isExpired || !AdmitsPlayer()) return;
        if (Bundles.IsBundleGroupActive(bundleGroup))
        {
            isExpired = true;
            return;
        }

        Analytics.SendBundleEvent(bundleId, "activated", bundleGroup);
        activationDate = Clock.Now;
        Tutorials.ShowNewBundlePrompt();
        NotificationCenter.PostNotification(StoreManager.ShopItemsChanged);
    }

    bool AdmitsPlayer() => IsWithin(Game.evolutionStage, minStage, maxStage)
        && IsWithin(Game.DisplayLevel, minLevel, maxLevel)
        && IsWithin(Vip.currentVipPoints, minVipPoints, maxVipPoints)
        && (arenaWorld <= 0 || Game.IsFeatureUnlocked("tournament") && Arena.GetMaxUnlockedArenaTierIndex() + 1 == arenaWorld)
        && (featureUsed == "" || Game.IsFeatureUnlocked(featureUsed) && !Tutorials.TutorialPending(featureUsed))
        && (minLegendary <= 0 || Inventory.HasMinLegendaryItemsNumber(minLegendary))
        && (ltePlayed <= 0 || Events.eventsPlayed == ltePlayed)
        && (minTierUnlocked <= 0 || OwnsGearFromTier(minTierUnlocked));

    static bool IsWithin(long value, int min, int max) => value >= min && (max <= 0 || value <= max);

    static bool OwnsGearFromTier(int tier)
    {
        foreach (var type in InventoryManager.EquipmentTypes)
            if (Inventory.AreAnyObjectsUnlockedForItemType(tier, type)) return true;
        return false;
    }
}
