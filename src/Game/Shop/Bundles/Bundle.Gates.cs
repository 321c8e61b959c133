namespace Vorniks;

// To whom a bundle is offered. A gate of 0, or an empty one, lets everybody through.
partial class Bundle
{
    public bool isEnabled;
    public int minStage, maxStage, minLevel, maxLevel, minVipPoints, maxVipPoints, minTierUnlocked, minLegendary;

    /// <summary>Must be met exactly.</summary>
    public int arenaWorld, ltePlayed;

    public string featureUsed = "";

    /// <summary>Of the bundles of one group, a player gets one at most.</summary>
    public string bundleGroup = "";

    /// <summary>The lowest is activated first.</summary>
    public int priority;

    /// <summary>Does nothing unless the player passes all gates.</summary>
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
