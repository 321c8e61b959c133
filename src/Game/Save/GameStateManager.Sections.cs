namespace Vorniks;

// What a saved game consists of. The order counts for loading: later sections look at what earlier ones have set.
partial class GameStateManager
{
    Section[] Sections => field ??=
    [
        new(SaveMonsterDifficultyParameters, LoadMonsterDifficultyParameters),
        new(SaveSettings, LoadSettings),
        new(SaveRatingData, LoadRatingData),
        new(SaveAchievementsData, LoadAchievementsData),
        new(SavePlayerProgress, LoadPlayerProgress),
        new(SaveRetentionMechanics, LoadRetentionMechanics),
        new(SaveReturnPushData, LoadReturnPushData),
        new(SaveAnalyticsData, LoadAnalyticsData),
        new(SaveTournamentData, LoadTournamentData),
        new(SaveTotalGold, LoadTotalGold),
        new(SaveTotalCredits, LoadTotalCredits),
        new(SaveArenaCurrencies, LoadArenaCurrencies),
        new(SaveChests, LoadChests),
        new(SaveVipStatus, LoadVipStatus),
        new(SaveStoreStatus, LoadStoreStatus),
        new(SaveInventoryStatus, LoadInventoryStatus),
        new(SaveBonusManagerStatus, LoadBonusManagerStatus),
        new(SaveTutorialStatus, LoadTutorialStatus),
        new(SaveDates, LoadMinimizeDate),
        new(SaveTPSData, LoadTPSData),
        new(SaveNewsStatus, LoadNewsStatus),
        new(SaveDLCStatus, LoadDLCStatus),
        new(SaveEventData, LoadEventData),
        new(SaveGuildData, LoadGuildData),
        new(SaveChallengeStatus, LoadChallengeStatus),
        new(SaveAvatarData, LoadAvatarData),
        new(SaveSkillTreeData, LoadSkillTreeData),
        new(SaveDeviceData, null),
    ];

    sealed record Section(Action Save, Action? Load);
}
