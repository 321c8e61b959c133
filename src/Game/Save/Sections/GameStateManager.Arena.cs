namespace Vorniks;

// The arena and its live events.
partial class GameStateManager
{
    const string TournamentModelKey = "model";

    static void KeepTournamentData(SaveFields save)
    {
        var arena = MultiplayerManager.Instance;

        // These three are read long before the rest.
        save.Write("userID", arena.userID);
        save.Write("userToken", arena.userToken);
        save.Write(ServerKey, RequestWrapper.Server);
        KeepCurrentTournament(save, "currentTournament", arena);
        save.Keep("lastestTournamentCloseDate", ref arena.lastestTournamentCloseDate);
        save.Keep("tournamentsPlayed", ref arena.tournamentsPlayed);
        save.Keep("arenaPoints", ref arena.arenaPoints);
        save.Keep("currentArenaIndex", arena.currentArenaIndex, tier => arena.currentArenaIndex = tier,
            arena.GetMaxUnlockedArenaTierIndex());

        int[] wins = [.. arena.arenaTiers.Select(static tier => tier.nbWins)];
        save.KeepNumbered("nbWinsArena_", wins, first: 0);
        for (var i = 0; i < wins.Length; i++) arena.arenaTiers[i].nbWins = wins[i];
    }

    // A tournament whose model the game no longer has is dropped.
    static void KeepCurrentTournament(SaveFields save, string key, MultiplayerManager arena)
    {
        if (save.IsSaving)
        {
            save.Write(key, arena.currentTournament is { } current ? save.Record(current, KeepTournament) : null);
            return;
        }
        arena.currentTournament = null;
        if (save.FindRecord(key) is not { } record) return;
        if (!arena.tournamentModels.TryGetValue(record[TournamentModelKey].AsString() ?? "", out var model)) return;
        var tournament = new Tournament { tournamentModel = model };
        KeepTournament(record, tournament);
        tournament.UpdateTournament();
        arena.currentTournament = tournament;
    }

    static void KeepTournament(SaveFields record, Tournament tournament)
    {
        record.Need("tournamentID", ref tournament.tournamentID);
        record.Need("bucketIndex", ref tournament.bucketIndex);
        record.Need("startDate", ref tournament.startDate);
        record.Need("endDate", ref tournament.endDate);
        record.Need("score", tournament, tournament.currentScore, (tournament, score) => tournament.currentScore = score);
        record.Need("status", ref tournament.status);
        record.Keep("baseMonsterDPS", ref tournament.baseMonsterDPS, 1);
        record.Keep("baseMonsterLife", ref tournament.baseMonsterLife, 1);
        record.Write(TournamentModelKey, tournament.tournamentModel.modelID);
        record.Keep("chestRewardsGiven", ref tournament.chestRewardsGiven);
        record.KeepIfSet("lteId", ref tournament.lteId);
        record.KeepIfSet("ltePrefix", ref tournament.ltePrefix);
    }

    static void KeepEventData(SaveFields save)
    {
        if (save.IsSaving && !Game.IsFeatureUnlocked("events")) return;
        var events = GameEventsManager.Instance;
        save.Keep("gameEventCachedID", ref events.cachedEventId, -1);
        save.Keep("previousEventID", ref events.previousEventId, -1);
        save.Keep("eventsPlayed", ref events.eventsPlayed);
    }
}
