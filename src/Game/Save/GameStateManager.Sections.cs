namespace Vorniks;

// What a saved game consists of. The order counts for loading: later sections look at what earlier ones have set.
partial class GameStateManager
{
    Section[] Sections => field ??=
    [
        TwoWay(KeepMonsterDifficultyParameters),
        TwoWay(KeepSettings),
        TwoWay(KeepRatingData),
        TwoWay(KeepAchievementsData),
        TwoWay(KeepPlayerProgress),
        TwoWay(KeepRetentionMechanics),
        TwoWay(KeepReturnPushData),
        TwoWay(KeepAnalyticsData),
        TwoWay(KeepTournamentData),
        TwoWay(KeepTotalGold),
        TwoWay(KeepTotalCredits),
        TwoWay(KeepArenaCurrencies),
        TwoWay(KeepChests),
        TwoWay(KeepVipStatus),
        TwoWay(KeepStoreStatus),
        TwoWay(KeepInventoryStatus),
        TwoWay(KeepBonusManagerStatus),
        TwoWay(KeepTutorialStatus),
        TwoWay(KeepDates),
        TwoWay(KeepTPSData),
        TwoWay(KeepNewsStatus),
        TwoWay(KeepDLCStatus),
        TwoWay(KeepEventData),
        TwoWay(KeepGuildData),
        TwoWay(KeepChallengeStatus),
        TwoWay(KeepAvatarData),
        TwoWay(KeepSkillTreeData),
        TwoWay(KeepDeviceData),
    ];

    Section TwoWay(Action<SaveFields> keep) =>
        new(() => keep(new(gameData ??= [], isLoading: false)), () => keep(new(gameData ?? [], isLoading: true)));

    sealed record Section(Action Save, Action? Load);
}
