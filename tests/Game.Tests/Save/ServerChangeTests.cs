namespace Vorniks.Tests;

public sealed class ServerChangeTests : SaveFolderTest
{
    /// <summary>The state that a player takes along to another server: whole managers, or single members of them.</summary>
    static readonly string[] TravelsAlong =
    [
        "AchievementManager", "AnalyticsManager", "BonusManager", "BundlesManager", "DailyAdsManager", "DLCManager",
        "EvolutionSkillTreeManager", "FugitiveManager", "GameManager", "InventoryManager", "NewsManager", "NotificationsManager",
        "ProfileAvatarManager", "StoreManager", "TutorialManager", "VipManager",
        "CloudSaveManager.lastLogout", "CloudSaveManager.promptShown1", "CloudSaveManager.promptShown2",
        "GameEventsManager.eventsPlayed",

        // The first answer of the new server corrects these.
        "GuildManager.cachedGuildBonuses",

        // Limits that must still apply after going to another server and back, and records of what must not be paid out twice.
        "GuildManager.issuedGifts", "GuildManager.lastJoinDates", "GuildManager.settledReceipts",
        "GuildManager.totalSuccesfulGuildHunts",
        "MultiplayerManager.arenaPoints", "MultiplayerManager.arenaTiers", "MultiplayerManager.currentArenaIndex",
        "MultiplayerManager.lastestTournamentCloseDate", "MultiplayerManager.tournamentsPlayed",
    ];

    [Fact]
    public void What_only_one_server_understands_stays_there_until_the_player_is_back()
    {
        SaveMap beginner, rich;
        using (Start(A.Player()))
        {
            beginner = SavePacking.Unpack(Saves.SaveGameState());
            RichPlayer.InventCatalogues();
            RichPlayer.Become();
            RichPlayer.UseInventedCatalogues();
            rich = SavePacking.Unpack(Saves.SaveGameState());
        }
        var (fresh, _) = Load(beginner, server: "");
        var (atHome, _) = Load(rich, server: "");
        var (elsewhere, carried) = Load(rich, server: "https://another");

        var strange = elsewhere.Intersect(atHome).Except(fresh).Where(IsOfServer);
        Assert.True(!strange.Any(), "Name these in GameStateManager.Servers.cs, or here if they hold on every server:\n"
            + string.Join('\n', strange));

        var (back, _) = Load(carried, server: "");
        Assert.Empty(atHome.Where(IsOfServer).Except(back));

        static bool IsOfServer(string line) =>
            !TravelsAlong.Any(name => line.StartsWith(name, StringComparison.Ordinal) && !char.IsLetter(line[name.Length]));
    }

    (List<string> State, SaveMap Again) Load(SaveMap save, string server)
    {
        using var game = Start(A.Player());
        RichPlayer.InventCatalogues();
        game.SetLiveValue("Variables", "disableSavingOfBountyChests", false);
        Saves.saveRoller.Save(Stored(save));
        Saves.saveRoller.WaitForWriter();
        RequestWrapper.Initialize(server);
        Saves.LoadSaveFileToMemory();
        Saves.LoadGameState(loadUserID: true);
        return (ManagerState.Describe(), SavePacking.Unpack(Saves.SaveGameState()));
    }
}
