namespace Vorniks;

// The four requests about tournaments: current, info, join and score.
partial class MultiplayerManager
{
    const string VersionNotSupported = "version_not_supported", DefaultName = "Vornik";

    /// <summary>True from the tap on "join" until the request has succeeded or failed.</summary>
    public bool IsJoining { get; private set; }

    static string serverURL => RequestWrapper.baseUrl;
    static string UserName => string.IsNullOrEmpty(Game.nickname) ? DefaultName : Game.nickname;
    string Standing => $"tier={GetMaxUnlockedArenaTierIndex() + 1}&cups={arenaPoints}";

    public void JoinCurrentTournament()
    {
        if (currentTournament == null || IsJoining) return;
        currentTournament.InitTournament();
        StartRoutine(JoinCurrentTournamentRoutine());
    }

    /// <summary>A report that fails is not repeated: the next one carries the whole score.</summary>
    public void SendScore() => StartRoutine(SendScoreRoutine());

    public IEnumerator<Wait> GetCurrentTournament()
    {
        if (IsSilent || tournamentRefreshInProgress) yield break;
        tournamentRefreshInProgress = true;
        var request = Http.Get($"{serverURL}/current?{Standing}&userID={Uri.EscapeDataString(userID)}", RequestHeaders());
        yield return Wait.For(request);

        tournamentRefreshInProgress = false;
        isConnectionEstablished = RequestWrapper.IsReadable(request);
        // A tournament that the player has joined in the meantime must not be replaced.
        if (!isConnectionEstablished || IsJoining || currentTournament is { TournamentJoined: true }) yield break;
        if (!Read("GetCurrentTournament", request, TakeCurrent)) DropTournament();
    }

    public IEnumerator<Wait> GetTournamentInfo()
    {
        if (IsSilent || tournamentRefreshInProgress || currentTournament is not { } tournament) yield break;
        tournamentRefreshInProgress = true;
        var askedBucket = tournament.bucketIndex;
        // If a developer has fixed the rank, the bucket is made up, and the back end does not know it.
        var bucket = tournament.TournamentJoined && Cheats.Instance.arenaEndRank < 0 ? $"&bucketIndex={askedBucket}" : "";
        var id = Uri.EscapeDataString(tournament.tournamentID);
        var request = Http.Get($"{serverURL}/info?id={id}&{Standing}{bucket}", RequestHeaders());
        yield return Wait.For(request);

        tournamentRefreshInProgress = false;
        if (!RequestWrapper.IsReadable(request)) isConnectionEstablished = false;
        // The game has dropped this tournament since the request was sent, so the answer is out of date.
        else if (currentTournament != tournament) forceRefresh = true;
        else if (tournament.bucketIndex == askedBucket && !IsJoining) Read("GetTournamentInfo", request, TakeInfo);
    }

    public IEnumerator<Wait> JoinCurrentTournamentRoutine()
    {
        if (IsSilent || currentTournament is not { } tournament) yield break;
        IsJoining = true;
        var request = Http.PostForm($"{serverURL}/join",
        [
            ("tournamentID", tournament.tournamentID), ("userID", userID), ("userName", UserName), ("cups", $"{arenaPoints}"),
            ("credits", $"{(int)(double)Inventory.totalCredits}"), ("stage", $"{Game.evolutionStage}"),
            ("level", $"{Game.DisplayLevel}"), ("vipPoints", $"{Vip.currentVipPoints}"),
            ("hf", FormattableString.Invariant($"{Game.GetGlobalUpgradeFactor()}")),
        ], RequestHeaders());
        yield return Wait.For(request);

        IsJoining = false;
        if (!RequestWrapper.IsReadable(request) || !Read("JoinTournament", request, answer => TakeJoin(tournament, answer)))
            isConnectionEstablished = false;
    }

    public IEnumerator<Wait> SendScoreRoutine()
    {
        if (IsSilent || currentTournament is not { TournamentJoined: true } tournament) yield break;
        if (Network.IsTimeTampered()) yield break;
        var request = Http.PostForm($"{serverURL}/score",
        [
            ("tournamentID", tournament.tournamentID), ("bucketIndex", $"{tournament.bucketIndex}"), ("userID", userID),
            ("userName", UserName), ("score", $"{tournament.currentScore}"),
        ], RequestHeaders());
        yield return Wait.For(request);

        if (!RequestWrapper.IsReadable(request)) isConnectionEstablished = false;
        else Read("SendScore", request, answer => isConnectionEstablished = !answer.IsNull && !answer.Has("error"));
    }

    // User ids are public, so the back end accepts a join or a score only with the token in these headers.
    static IEnumerable<(string, string)> RequestHeaders() => RequestWrapper.Headers().Append(("OS", "Android"));

    /// <returns>False if the answer cannot be read.</returns>
    static bool Read(string call, WebRequest request, Action<JsonData> take)
    {
        if (Log.IsVerbose) Log.Info(request.Text);
        try
        {
            var answer = JsonData.Parse(request.Utf8, out var problem) ?? throw new InvalidDataException(problem);
            Login.HandlesLoginError(answer["error"].Text);
            take(answer);
            return true;
        }
        catch (InvalidDataException fault)
        {
            Log.Info($"{call} Json exception: {fault.Message}");
            return false;
        }
    }

    void TakeCurrent(JsonData answer)
    {
        if (answer.IsNull) DropTournament();
        if (answer.IsNull || IsRefusal("GetCurrentTournament", answer)) return;

        if (currentTournament != null && currentTournament.tournamentID != answer["tournamentID"].Text) DropTournament();
        currentTournament ??= new();
        currentTournament.InitFromDictionary(answer);
        if (currentTournament.IsFinished) DropTournament();
    }

    void TakeInfo(JsonData answer)
    {
        if (!answer.IsNull && !IsRefusal("GetTournamentInfo", answer)) currentTournament!.UpdateTournamentInfo(answer);
        else if (!answer.IsNull && !versionUnsupported)
        {
            DropTournament();
            forceRefresh = true;
        }
        isConnectionEstablished = !answer.IsNull;
    }

    void TakeJoin(Tournament tournament, JsonData answer)
    {
        if (answer.Has("error") || answer["bucket"].Int is not (> 0 and var bucket))
        {
            isConnectionEstablished = false;
            return;
        }
        tournament.bucketIndex = bucket;
        // If the tournament ended during the request, it was marked as collected, because the player had not joined it yet.
        tournament.rewardCollected = false;
        if (answer["leaderboard"].IsArray) tournament.UpdateLeaderboard(answer["leaderboard"]);
        tournament.InitEventData();
        Analytics.SendTournamentJoinedEvent();
        RestartPeriod();
        isConnectionEstablished = true;
        Saves.SaveToFile(false);
    }

    bool IsRefusal(string call, JsonData answer)
    {
        var error = answer["error"].Text;
        versionUnsupported = error == VersionNotSupported;
        if (error != null) Log.Info($"{call} error: {error}");
        return error != null;
    }
}
