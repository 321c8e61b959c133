/*
 * Provides a pair of save and load methods for many sections, nearly all with empty bodies, so
 * that calling them changes nothing. Two sections do work: the player progress keeps the bounty
 * level under one key, and loading the inventory resets the equipment without reading the save.
 * Static Keep methods of the same class handle both directions for sections such as tournaments,
 * events and skill trees, so look there before filling in a body here.
 */
namespace Vorniks;

// Sections that hold nothing yet.
partial class GameStateManager
{
    void SaveMonsterDifficultyParameters() { }
    void LoadMonsterDifficultyParameters() { }
    void SaveSettings() { }
    void LoadSettings() { }
    void SaveRatingData() { }
    void LoadRatingData() { }
    void SaveAchievementsData() { }
    void LoadAchievementsData() { }
    void SavePlayerProgress() => SaveObject(GameManager.Instance.BountyLevel, "bountyLevel");
    /// <summary>
    /// A missing level counts as 0, and the result is at least 1 if the tutorial is skipped: 0
    /// becomes 1, while 5 stays 5.
    /// </summary>
    void LoadPlayerProgress() => GameManager.Instance.BountyLevel = Math.Max(LoadObject("bountyLevel", 0).AsInt(), Cheats.Instance.skipTutorial ? 1 : 0);
    void SaveRetentionMechanics() { }
    void LoadRetentionMechanics() { }
    void SaveReturnPushData() { }
    void LoadReturnPushData() { }
    void SaveAnalyticsData() { }
    void LoadAnalyticsData() { }
    void SaveTournamentData() { }
    void LoadTournamentData() { }
    void SaveTotalGold() { }
    void LoadTotalGold() { }
    void SaveTotalCredits() { }
    void LoadTotalCredits() { }
    void SaveArenaCurrencies() { }
    void LoadArenaCurrencies() { }
    void SaveChests() { }
    void LoadChests() { }
    void SaveVipStatus() { }
    void LoadVipStatus() { }
    void SaveStoreStatus() { }
    void LoadStoreStatus() { }
    void SaveInventoryStatus() { }
    void LoadInventoryStatus()
    {
        // Unlike EquipLoadedPlayer, this resets the equipment even if something is worn. Life
        // comes last in both, once the equipment is settled.
        var inventory = InventoryManager.Instance;
        inventory.ResetCurrentWeapon();
        inventory.ResetCurrentArmor();
        inventory.ResetCurrentRobot();
        inventory.ResetLife();
    }
    void SaveBonusManagerStatus() { }
    void LoadBonusManagerStatus() { }
    void SaveTutorialStatus() { }
    void LoadTutorialStatus() { }
    void SaveDates() { }
    void LoadMinimizeDate() { }
    void SaveTPSData() { }
    void LoadTPSData() { }
    void SaveNewsStatus() { }
    void LoadNewsStatus() { }
    void SaveDLCStatus() { }
    void LoadDLCStatus() { }
    void SaveEventData() { }
    void LoadEventData() { }
    void SaveGuildData() { }
    void LoadGuildData() { }
    void SaveChallengeStatus() { }
    void LoadChallengeStatus() { }
    void SaveAvatarData() { }
    void LoadAvatarData() { }
    void SaveSkillTreeData() { }
    void LoadSkillTreeData() { }
    void SaveDeviceData() { }
}
