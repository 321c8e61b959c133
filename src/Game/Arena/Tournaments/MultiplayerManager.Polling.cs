namespace Vorniks;

// Decides when to poll the back end. The intervals are random, so that the players of a server do not all ask at once.
partial class MultiplayerManager
{
    const int FirstBountyThatPolls = 10;
    const float ShortestResultsWait = 2;

    /// <summary>Starts above the limit, so that the back end counts as unreachable until it has answered for the first time.</summary>
    public int consecutiveRefreshErrors = 4;
    public bool forceRefresh, versionUnsupported;
    public double tournamentRefreshRate = 10;

    DateTime lastRefreshDate;
    bool tournamentRefreshInProgress;

    /// <summary>True if the last request got a usable answer. Setting it also counts the failures in a row.</summary>
    public bool isConnectionEstablished
    {
        get;
        set
        {
            field = value;
            consecutiveRefreshErrors = value ? 0 : consecutiveRefreshErrors + 1;
        }
    }

    /// <summary>True while a request is under way, or due in the next frame.</summary>
    public bool IsRefreshing => tournamentRefreshInProgress || forceRefresh;

    static bool IsSilent => Cheats.Instance.testRun;

    static float refreshRateArenaNotStarted => RefreshRate("arenaNotStarted");
    static float refreshRateArenaInProgress => RefreshRate("arenaInProgress");
    static float refreshRateArenaWaitingResults => RefreshRate("arenaWaitingResults");
    static float refreshRateArenaProcessResultsMin => RefreshRate("arenaProcessResultsMin");
    static float refreshRateArenaProcessResultsMax => RefreshRate("arenaProcessResultsMax");

    // Uses Chance.Looks, because drawing a number from Chance.Rules would change what happens in the fight.
    public static float GetRandomRefreshRate(float mediumRate) => Chance.Looks.Range(.5f * mediumRate, 1.5f * mediumRate);

    public void Update(float delta)
    {
        if (IsSilent || !IsRunning || Game is { evolutionStage: <= 1, BountyLevel: < FirstBountyThatPolls }) return;
        var isDue = forceRefresh || (Clock.Now - lastRefreshDate).Duration().TotalSeconds > tournamentRefreshRate;
        if (isDue) RefreshCurrentTournament();
        if (currentTournament is not { } tournament) return;

        tournament.UpdateTournament();
        if (tournamentRefreshInProgress || IsJoining || !tournament.IsFinished) return;
        DropTournament();
        RefreshCurrentTournament();
    }

    public void RefreshCurrentTournament()
    {
        // A tournament that the player has joined is always followed, even if it seems not to have started because the clock was set back.
        var isFollowed = currentTournament is { status: not TournamentStatus.Created } or { TournamentJoined: true };
        StartRoutine(isFollowed ? GetTournamentInfo() : GetCurrentTournament());
        RestartPeriod();
    }

    public void ResetRefreshRate() => SetRefreshRate(currentTournament switch
    {
        { status: TournamentStatus.Active, TournamentJoined: true } => GetRandomRefreshRate(refreshRateArenaInProgress),
        { } tournament when tournament.IsWaitingForResults() => Chance.Looks.Range(0, refreshRateArenaWaitingResults) + ShortestResultsWait,
        _ => GetRandomRefreshRate(refreshRateArenaNotStarted),
    });

    /// <summary>Gives the back end time to close the tournament before it is asked for the results.</summary>
    public void WaitForTournamentServerClose()
    {
        if (currentTournament?.IsWaitingForResults() != true) return;
        lastRefreshDate = Clock.Now;
        SetRefreshRate(Chance.Looks.Range(refreshRateArenaProcessResultsMin, refreshRateArenaProcessResultsMax));
    }

    void RestartPeriod()
    {
        forceRefresh = false;
        lastRefreshDate = Clock.Now;
        ResetRefreshRate();
    }

    void SetRefreshRate(double seconds)
    {
        tournamentRefreshRate = seconds;
        if (Log.IsVerbose) Log.Info($"Refresh rate is: {seconds}");
    }

    static float RefreshRate(string key) => Remote.GetArenaRefreshParameter(key);
}
