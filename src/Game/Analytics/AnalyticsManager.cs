namespace Vorniks;

/// <summary>Tells the publisher what players do. It sends nothing yet.</summary>
public sealed class AnalyticsManager : Manager<AnalyticsManager>
{
    /// <summary>The last boss hunt that was reported.</summary>
    public string? bossHuntIdSent;

    public void SendCreditsRewardEvent(double amount, string rewardType) { }
    public void SendIntroEvent(string introStep, int step) { }
    public void SendFeatureUsedEvent(string featureName) { }
    public void SendItemUpgradedEvent(UpgradableObject item) { }
    public void SendGameRatingPromptEvent(int timesShown, bool accepted) { }

    public void SendCreditsSpendEvent(long price, string itemType, string itemId, string location, int itemAmount, long energy) { }

    public void SendEvolveEvent(int evolveToStage, int currentStage, double level, int chestCount, string chestType,
        int doubleDamageBoostNumber, int doubleLifeBoostNumber, int evoPoints)
    { }

    public void SendRestartStageEvent() { }
    public void SendEvoSkillTreeEvent(string treeName, string action, string skillName, int evoPoints, int mutagens, int redPills) { }
    public void SendBlessingRollEvent(Blessing blessing, string itemId, bool accepted, int shardsCost, int offeringTier) { }

    public void SendStoreScreenEvent(bool opened, string location) { }
    public void SendLoadCompletedEvent(double seconds) { }
    public void SendCloudSavePromptEvent(bool accepted) { }
    public void SendNotificatonsPromptEvent(bool accepted) { }
    public void SendNewsFeedEvent(string network) { }
    public void SendCloudSaveEnableEvent(bool enabled) { }
    public void SendCustomerCareEvent() { }

    public void SendChestOpenedEvent(string location, BonusType chestType, Dictionary<string, long> chestItems) { }
    public void SendRewardClaimedEvent(BonusType rewardBonusType, double rewardBonusNumber, string rewardType, string rewardId) { }

    public void SendGuildUpdateEvent(string action) { }

    public void UpdatePlayerProperties() { }
    public void SendAdShownEvent(BonusObject bonusObject, string location, bool accepted) { }
    public void UpdateAdWatchedProperty() { }

    public void SendLevelStartEvent() { }
    public void SendBountyStartEvent() { }
    public void SendFugitiveStartEvent() { }
    public void SendMissionRewardClaimed(Mission mission) { }
    public void SendMissionUpdate(string action) { }
    public void SendLevelCompletedEvent() { }
    public void SendLevelFailedEvent(int levelNumber, int monsterIndex) { }
    public void SendFugitiveKilledEvent(int level, int stage, BonusObject reward, int currentDay) { }
    public void SendGuildFightResultEvent(bool win) { }

    public void SendBountyCompletedEvent(int stage, int level, int stageTaps, int minionsKilled, float timeSpent, int lossCount,
        double hcDropped, object abilitiesUsed, string? condition)
    { }
    public void SendCheckStatisticsEvent(Dictionary<string, object?> statistics, double seconds) { }
    public void SendEnergySpendEvent(int energy, string artefactId) { }
    public void SendArtefactUpgradedEvent(Artefact artefact) { }
}
