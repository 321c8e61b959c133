namespace Vorniks;

// What a saved game consists of. The order counts for loading: later sections look at what earlier ones have set.
partial class GameStateManager
{
    static readonly Action<SaveFields>[] Sections =
    [
        KeepVersion,
        KeepNumber,
        KeepMonsterDifficultyParameters,
        KeepSettings,
        KeepRatingData,
        KeepAchievementsData,
        KeepPlayerProgress,
        KeepRetentionMechanics,
        KeepReturnPushData,
        KeepAnalyticsData,
        KeepTournamentData,
        KeepTotalGold,
        KeepTotalCredits,
        KeepArenaCurrencies,
        KeepChests,
        KeepVipStatus,
        KeepStoreStatus,
        KeepInventoryStatus,
        KeepBonusManagerStatus,
        KeepTutorialStatus,
        KeepDates,
        KeepTPSData,
        KeepNewsStatus,
        KeepDLCStatus,
        KeepEventData,
        KeepGuildData,
        KeepChallengeStatus,
        KeepAvatarData,
        KeepSkillTreeData,
        KeepBlessingOffer,
        KeepDeviceData,
        KeepConsent,
    ];
}
