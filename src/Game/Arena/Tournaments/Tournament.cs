namespace Vorniks;

/// <summary>The clock knows the first three, the back end all five. The numbers stand in saved games.</summary>
public enum TournamentStatus { Created, Active, Closed, WaitingScores, Finishing }

/// <summary>One tournament of the arena, as the player takes part in it.</summary>
public sealed partial class Tournament
{
    public string tournamentID = "";
    public TournamentModel tournamentModel = new();

    /// <summary>The group of players who are ranked together: 0 before joining, -1 once a join was tried, above 0 when joined.</summary>
    public int bucketIndex;
    public DateTime startDate, endDate;

    /// <summary>By the clock.</summary>
    public TournamentStatus status;
    public TournamentStatus serverStatus;

    /// <summary>In the first round.</summary>
    public double baseMonsterDPS = 1, baseMonsterLife = 1;

    /// <summary>Of the live event that ran when the player joined.</summary>
    public int lteId;
    public string? ltePrefix;

    public bool TournamentJoined => bucketIndex > 0;

    /// <summary>Over, with nothing left to collect.</summary>
    public bool IsFinished => status == TournamentStatus.Closed && rewardCollected;

    static bool HasFixedRank => Cheats.Instance.arenaEndRank >= 0;

    /// <summary>Over here, but not yet on the server.</summary>
    public bool IsWaitingForResults() => status == TournamentStatus.Closed && serverStatus != TournamentStatus.Closed;

    /// <summary>Takes the back end's description. Throws where that lacks something.</summary>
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

        // Final results that the back end has just confirmed stay fresh, or the prize could not be fetched until the next poll.
        if (keepsBoard) lastRefreshDate = Clock.Now;
        else if (data["leaderboard"].IsArray) UpdateLeaderboard(data["leaderboard"]);
        // Last, so that a board that cannot be read does not let an earlier one pass as final.
        InitFromDictionary(info);
    }

    /// <summary>Follows the clock. What the back end has closed stays closed, even if the clock is put back.</summary>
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

    /// <summary>Before joining: the monsters are measured against the player as he is now.</summary>
    public void InitTournament()
    {
        currentScore = 0;
        (baseMonsterDPS, baseMonsterLife) = (Arena.calculateBaseDPSForArena(), Arena.calculateBaseLifeForArena());
        Game.monsterIndexTournament = 0;
        // Else he would begin with the wounds that he left the last tournament with.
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
