namespace Vorniks;

/// <summary>
/// The arena's client: it follows one tournament at a time, and holds the player's cups and worlds. Each of its files covers one subject.
/// </summary>
public sealed partial class MultiplayerManager : OnlineService<MultiplayerManager>
{
    /// <summary>Empty until the player has one.</summary>
    public string userID = "";

    /// <summary>The secret that the player logs in with. It must never be written to a log.</summary>
    public string userToken = "";

    public Tournament? currentTournament;

    /// <summary>
    /// A minute before the end of the last tournament whose results were collected. The game only saves this date, and does not use it.
    /// </summary>
    public DateTime lastestTournamentCloseDate;
    public long tournamentsPlayed;

    public void Load()
    {
        LoadTournamentRules();
        LoadTournamentModels();
        LoadArenaRewards();
        LoadArenaTiers();
    }

    /// <summary>
    /// If the current tournament is over, pays its prize. If the prize opens a new world, the player moves there. Then refreshes the
    /// current tournament, or asks for the next one if there is none.
    /// </summary>
    /// <returns>True if a new world was opened.</returns>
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
        // Without a tournament, the arena's monsters would have no strength, and no other level would begin after the current one.
        if (CurrentMode.IsInArena) Game.PlaySinglePlayer();
        currentTournament = null;
        Game.currentTournamentLocation = null;
        Game.monsterIndexTournament = 0;
    }
}
