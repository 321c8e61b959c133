namespace Vorniks;

// Which parts of the game are open to the player, and when to ask for a rating.
partial class GameManager
{
    /// <summary>The display level that opens each feature.</summary>
    public Dictionary<string, int> featureUnlockOrder = [];

    public bool ratingGiven, showRatingPrompt;
    internal bool hasReviewPage = CommonUtils.GetRateGameURL() != null;
    public int ratingScreenShownTimes;

    /// <summary>After <see cref="LoadGameVariables"/>, which says how long bounties are.</summary>
    public void LoadFeatureUnlockOrder()
    {
        featureUnlockOrder = [];
        foreach (var row in CSVLoader.LoadMultiple("GameDesign/unlockOrder"))
        {
            var level = row.IntValue("displayLevel");
            if (level == 0) level = GetDisplayLevelForBountyLevel(row.IntValue("bountyLevel"), stage: 1);
            featureUnlockOrder[row.StringValue("feature") ?? ""] = level;
        }
    }

    /// <summary>A mission of that name goes before the table. 0, and so open, for a name that neither knows.</summary>
    public int GetFeatureUnlockLevel(string featureName)
    {
        if (Cheats.Instance.unlockAllFeatures) return 0;
        return Missions.missionMap.GetValueOrDefault(featureName)?.unlockLevel ?? featureUnlockOrder.GetValueOrDefault(featureName);
    }

    /// <summary>What was open stays open: after a defeat by the boss, which goes one level back, and after an evolution.</summary>
    public bool IsFeatureUnlockLevelReached(string featureName)
    {
        var level = GetFeatureUnlockLevel(featureName);
        return DisplayLevel >= level || levelOfLastBoss >= level
            || (evolutionStage > 1 && GetDisplayLevelForBountyLevel(maxBountyLevelReached) >= level);
    }

    public bool IsFeatureUnlocked(string featureName) => featureName switch
    {
        "evoSkillTree" => evolutionStage > 1,
        "fuse" => Inventory.IsFuseUnlocked(),
        "artefacts" => IsFeatureUnlocked("tournament"),
        "perks_tutorial" when Inventory.GetInventoryItemOfType("Fire Weapon 1", ItemType.Weapon) is { } weapon =>
            weapon.IsUnlocked,
        _ => IsFeatureUnlockLevelReached(featureName),
    };

    public void InitNotifications() => Observe("perkUnlocked", PerkUnlockedHandler);

    // A new perk is a happy moment. We ask twice at most, and only if there is a place to give a rating.
    void PerkUnlockedHandler(Notification note)
    {
        if (ratingGiven || ratingScreenShownTimes >= 2 || !hasReviewPage) StopObserving("perkUnlocked", PerkUnlockedHandler);
        else if (note.data != null && BountyLevel >= (ratingScreenShownTimes == 0 ? 15 : 50)) showRatingPrompt = true;
    }
}
