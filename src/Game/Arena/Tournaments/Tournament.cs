namespace Vorniks;

/// <summary>
/// The back end reports all five. The game's own clock can only tell the first three apart. Saved games store the numbers.
/// </summary>
public enum TournamentStatus { Created, Active, Closed, WaitingScores, Finishing }

/// <summary>One tournament of the arena, as the player takes part in it.</summary>
public sealed partial class Tournament
{
    public string tournamentID = "";
    public TournamentModel tournamentModel = new();

    /// <summary>
    /// The number of the group in which the player is ranked: 0 before joining, -1 once a join was tried, above 0 when joined.
    /// </summary>
    public int bucketIndex;
    public DateTime startDate, endDate;

    /// <summary>The status according to the game's clock.</summary>
    public TournamentStatus status;
    public TournamentStatus serverStatus;

    /// <summary>The damage per second and the life of the monsters in the arena's first level.</summary>
    public double baseMonsterDPS = 1, baseMonsterLife = 1;

    /// <summary>The id and prefix of the live event that was running when the player joined; 0 and null if there was none.</summary>
    public int lteId;
    public string? ltePrefix;

    public bool TournamentJoined => bucketIndex > 0;

    /// <summary>True if the tournament is over and nothing is left to collect.</summary>
    public bool IsFinished => status == TournamentStatus.Closed && rewardCollected;

    static bool HasFixedRank => Cheats.Instance.arenaEndRank >= 0;

    /// <summary>True if the tournament is over by the game's clock, but the back end has not closed it yet.</summary>
    public bool IsWaitingForResults() => status == TournamentStatus.Closed && serverStatus != TournamentStatus.Closed;

    /// <summary>Reads the back end's description. Throws if something is missing.</summary>
    public void InitFromDictionary(JsonData data)
    {
        if (data.IsNull)
        {
            tournamentID = "";
            status = serverStatus = TournamentStatus.Closed;
            startDate = endDate = DateTime.MinValue;
            return;
        }
        (startDate, endDate) = (data.NeedStampDate("startTime"), data.NeedStampDate("endTime"));
        if (HasFixedRank) EndWithFixedRank();
        tournamentID = data.NeedText("tournamentID");
        serverStatus = data.NeedText("status") switch
        {
            "created" => TournamentStatus.Created,
            "active" => TournamentStatus.Active,
            "closed" => TournamentStatus.Closed,
            "waiting-for-scores" => TournamentStatus.WaitingScores,
            "finishing" => TournamentStatus.Finishing,
            _ => serverStatus,
        };
        tournamentModel = ModelNumbered(data.NeedInt("model"));
        UpdateTournament();
    }

    public void UpdateTournamentInfo(JsonData data)
    {
        var keepsBoard = Remote.GetVariable<bool>("enableFixArenaRewardMissing")
            && status == TournamentStatus.Closed && serverStatus == TournamentStatus.Closed && leaderboard != null && KeepValidData();
        var info = data["tournamentInfo"];
        if (info["tournamentID"].Text != tournamentID) return;

        // The back end has just confirmed these final results, so they count as fresh. Otherwise the player could not collect the prize
        // before the next poll.
        if (keepsBoard) lastRefreshDate = Clock.Now;
        else if (data["leaderboard"].IsArray) UpdateLeaderboard(data["leaderboard"]);
        // This must come last, because it marks the tournament as closed. If reading the new leaderboard fails, the old one must not count
        // as final.
        InitFromDictionary(info);
    }

    /// <summary>
    /// Updates the status by the clock. A tournament that the back end has closed stays closed, even if the clock is set back.
    /// </summary>
    public void UpdateTournament()
    {
        var now = Clock.Now;
        var byClock = now >= endDate || serverStatus == TournamentStatus.Closed ? TournamentStatus.Closed
            : now < startDate ? TournamentStatus.Created
            : TournamentStatus.Active;
        if (byClock == TournamentStatus.Closed && !TournamentJoined) rewardCollected = true;
        if (byClock == status) return;

        status = byClock;
        if (status == TournamentStatus.Closed) Arena.WaitForTournamentServerClose();
        else if (status == TournamentStatus.Active) Arena.ResetRefreshRate();
    }

    /// <summary>Call this before joining. The monsters' strength is derived from the player's current strength.</summary>
    public void InitTournament()
    {
        currentScore = 0;
        (baseMonsterDPS, baseMonsterLife) = (Arena.calculateBaseDPSForArena(), Arena.calculateBaseLifeForArena());
        Game.monsterIndexTournament = 0;
        // Otherwise the hero would start with the wounds from the last tournament.
        Inventory.lifeRatioTournamentMode = 0;
        chestRewardsGiven = false;
        bucketIndex = -1;
    }

    public void InitEventData() =>
        (lteId, ltePrefix) = Events.currentEvent is { status: GameEvent.Status.Active } running
            ? (running.id, running.GetPrefix())
            : (0, null);

    static TournamentModel ModelNumbered(int number)
    {
        if (number < 1 || number > Arena.tournamentModels.Count) number = 1;
        if (Cheats.Instance.arenaModelIndex > 0) number = Cheats.Instance.arenaModelIndex;
        return Arena.tournamentModels[Arena.GetTournamentModelForIndex(number) ?? MultiplayerManager.FallbackModel];
    }

    void EndWithFixedRank()
    {
        endDate = Clock.Now.AddHours(-2);
        bucketIndex = 1;
        currentRank = Cheats.Instance.arenaEndRank;
        (lastRefreshDate, dataValid) = (Clock.Now, true);
    }
}
