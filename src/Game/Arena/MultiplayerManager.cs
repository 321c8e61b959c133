namespace Vorniks;

/// <summary>The arena's client: it follows one tournament at a time, and holds the player's cups and worlds. A file a chapter.</summary>
public sealed partial class MultiplayerManager : OnlineService<MultiplayerManager>
{
    /// <summary>Empty until the player has one.</summary>
    public string userID = "";

    /// <summary>The secret with which he logs in. It never goes into a log.</summary>
    public string userToken = "";

    public Tournament? currentTournament;

    /// <summary>A minute before the end of the last tournament whose results were collected.</summary>
    public DateTime lastestTournamentCloseDate;
    public long tournamentsPlayed;

    public void Load()
    {
        LoadTournamentRules();
        LoadTournamentModels();
        LoadArenaRewards();
        LoadArenaTiers();
    }

    /// <summary>Pays the held tournament if it is over, moves the player to a world that this opens, and asks for the next.</summary>
    /// <returns>Whether a world was opened.</returns>
    public bool CollectResults()
    {
        var highestWorld = GetMaxUnlockedArenaTierIndex();
        var opensWorld = false;
        if (currentTournament is { status: TournamentStatus.Closed, rewardCollected: false } tournament)
        {
            tournament.CollectReward();
            opensWorld = GetMaxUnlockedArenaTierIndex() > highestWorld;
            if (opensWorld)
            {
                currentArenaIndex = GetMaxUnlockedArenaTierIndex();
                Analytics.SendArenaTierUnlockedEvent();
            }
            tournamentsPlayed++;
            DropTournament();
            Achievements.OnArenaCompleted();
            Saves.SaveToFile(false);
        }
        RefreshCurrentTournament();
        return opensWorld;
    }

    public void DropTournament()
    {
        // Without a tournament the arena's monsters have no strength, and its levels no end.
        if (CurrentMode.IsInArena) Game.PlaySinglePlayer();
        currentTournament = null;
        Game.currentTournamentLocation = null;
        Game.monsterIndexTournament = 0;
    }
}
