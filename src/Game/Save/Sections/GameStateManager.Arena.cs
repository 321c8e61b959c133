/*
 * Saves and loads the arena and event state with methods that serve both directions: the same Keep
 * call writes a field while saving and fills it while loading. KeepTournamentData covers the arena
 * and hands the running tournament to KeepCurrentTournament, which nests it as a record through
 * KeepTournament. KeepEventData works separately on the event counters. The values live in Arena
 * and Events, so loading overwrites the state of the running game.
 */
namespace Vorniks;

// The arena and its live events.
partial class GameStateManager
{
    const string TournamentModelKey = "model";

    static void KeepTournamentData(SaveFields save)
    {
        // LoadMultiplayerUserId and FollowToServer load these three before the sections are loaded.
        save.Write("userID", Arena.userID);
        save.Write("userToken", Arena.userToken);
        save.Write(ServerKey, RequestWrapper.Server);
        KeepCurrentTournament(save, "currentTournament");
        save.Keep("lastestTournamentCloseDate", ref Arena.lastestTournamentCloseDate);
        save.Keep("tournamentsPlayed", ref Arena.tournamentsPlayed);
        save.Keep("arenaPoints", ref Arena.arenaPoints);
        save.Keep("currentArenaIndex", Arena.currentArenaIndex, tier => Arena.currentArenaIndex = tier,
            Arena.GetMaxUnlockedArenaTierIndex());

        // The wins sit in separate tier objects, so they are copied into an array that
        // KeepNumbered can handle in one call, then copied back. While saving, the copy back only
        // stores the values just read.
        int[] wins = [.. Arena.arenaTiers.Select(static tier => tier.nbWins)];
        save.KeepNumbered("nbWinsArena_", wins, first: 0);
        for (var i = 0; i < wins.Length; i++) Arena.arenaTiers[i].nbWins = wins[i];
    }

    // Loading drops a tournament of a kind that the game no longer has.
    static void KeepCurrentTournament(SaveFields save, string key)
    {
        if (save.IsSaving)
        {
            save.Write(key, Arena.currentTournament is { } current ? save.Record(current, KeepTournament) : null);
            return;
        }
        // Cleared first, so that a missing record or an unknown model leaves no tournament. The
        // new one is assigned only after its fields are loaded and UpdateTournament has run, so an
        // exception on the way also leaves null.
        Arena.currentTournament = null;
        if (save.FindRecord(key) is not { } record) return;
        if (!Arena.tournamentModels.TryGetValue(record[TournamentModelKey].AsString() ?? "", out var model)) return;
        var tournament = new Tournament { tournamentModel = model };
        KeepTournament(record, tournament);
        tournament.UpdateTournament();
        Arena.currentTournament = tournament;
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
        // KeepCurrentTournament reads this key itself, because it needs the model before it can
        // create the tournament.
        record.Write(TournamentModelKey, tournament.tournamentModel.modelID);
        record.Keep("chestRewardsGiven", ref tournament.chestRewardsGiven);
        record.KeepIfSet("lteId", ref tournament.lteId);
        record.KeepIfSet("ltePrefix", ref tournament.ltePrefix);
    }

    static void KeepEventData(SaveFields save)
    {
        // Saving leaves out these fields while events are locked; loading has no such check.
        if (save.IsSaving && !Game.IsFeatureUnlocked("events")) return;
        save.Keep("gameEventCachedID", ref Events.cachedEventId, -1);
        save.Keep("previousEventID", ref Events.previousEventId, -1);
        save.Keep("eventsPlayed", ref Events.eventsPlayed);
    }
}
