namespace Vorniks;

// The sections of a saved game. Their order matters for loading: later sections use values that earlier ones have set.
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
