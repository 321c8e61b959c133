/*
 * Reports what the player does in tournaments and live events. The send methods return at once
 * when IsSilent is set, and those that describe a tournament also return when
 * Arena.currentTournament is null. They read the rest from Arena at the moment of the call, so
 * they must run while the tournament is still current. GetArenaConditionJSON and GetLTEInfoJSON
 * build the tournament's rules and live event as JSON text, or null, for the events that carry
 * them.
 */
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Vorniks;

// Tournaments and live events.
partial class AnalyticsManager
{
    public void SendTournamentJoinedEvent()
    {
        if (IsSilent || Arena.currentTournament is not { } tournament) return;
        Design("arenaJoined:" + NameOf(tournament), (float)Clock.Until(tournament.endDate).TotalMinutes);
        // The rules are numbered from 1 in the condition, as condition1, condition2 and so on.
        Send("arena.start", null, PlayerStats, ("condition", GetArenaConditionJSON()), ("lte_info", GetLTEInfoJSON()));
    }

    public void SendTournamentFinishedEvent()
    {
        if (!IsSilent && Arena.currentTournament is { } tournament) Design("arenaFinished:" + NameOf(tournament), tournament.currentScore);
    }

    /// <summary>Call this before the reward is granted.</summary>
    public void SendArenaRewardClaimedEvent(ArenaReward reward, string? exclusiveItem)
    {
        // The method relies on running before the grant because it adds the reward to the balance
        // itself. With 120 arena points and a reward of 30, trophy is 150 and trophy_gained 30;
        // after the grant, trophy would come out as 180.
        if (IsSilent || Arena.currentTournament is not { } tournament) return;
        // Without an exclusive item, its entry has a null name.
        var gains = Items(IfAny(Kind(reward.chestType), reward.chestNumber), IfAny("credits", reward.credits),
            IfAny("shards", reward.shards), (exclusiveItem, 1));
        // The score counts beaten bosses, so the level is one higher: a score of 7 gives level 8
        // and boss_killed 7.
        Send("arena.reward.claimed", gains,
            ("world", $"{Arena.currentArenaIndex + 1}"), ("arenas_joined", Arena.tournamentsPlayed + 1),
            ("level", $"{tournament.currentScore + 1}"), ("rank", $"{tournament.currentRank}"),
            ("boss_killed", $"{tournament.currentScore}"), ("trophy", $"{Arena.arenaPoints + reward.arenaPoints}"),
            ("trophy_gained", $"{reward.arenaPoints}"), ("condition", GetArenaConditionJSON()), PlayerStats, GemWallet,
            ("lte_info", GetLTEInfoJSON()));
    }

    public void SendArenaTierUnlockedEvent()
    {
        if (IsSilent) return;
        Design($"arenaWorldUnlock:world_{ArenaWorld}");
        Send("arena.world.unlock", null, ("arena_world", $"{ArenaWorld}"), PlayerStats);
    }

    public void SendCheckLTEEvent(double seconds)
    {
        if (!IsSilent) Send("check.lte", null, TimeSpent(seconds), PlayerStats);
    }

    public void SendLTERewardClaimedEvent(GameEvent liveEvent, string medal, string chestType, int chestCount, string leaderboardReward,
        string? exclusiveReward, long rank, long totalCups)
    {
        if (IsSilent) return;
        // The event comes from the argument, not from GetLTEInfoJSON, so no tournament has to be
        // current. The cup balance is whatever Arena.arenaPoints holds at the call; totalCups is
        // not added to it.
        Send("lte.reward.claimed", Items((chestType, chestCount), (exclusiveReward, 1)),
            ("lte_rewards", new Fields { ["medal"] = medal, ["chest_type"] = chestType, ["leaderboard_reward"] = leaderboardReward }),
            ("cups_gained", $"{totalCups}"), ("cup_balance", $"{Arena.arenaPoints}"),
            ("events_played", Events.eventsPlayed), ("rank", $"{rank}"),
            ("lte_info", new Fields { ["id"] = liveEvent.id, ["name"] = liveEvent.GetEventName() }), PlayerStats, GemWallet);
    }

    /// <summary>The rules of the tournament; null without one.</summary>
    public string? GetArenaConditionJSON() => Arena.currentTournament is { } tournament
        ? Json.Serialize(tournament.tournamentModel.rulesList.Index().ToDictionary(rule => $"condition{rule.Index + 1}", rule => rule.Item))
        : null;

    /// <summary>Null unless the tournament belongs to a live event.</summary>
    public string? GetLTEInfoJSON()
    {
        // The pattern also fails on a null tournament, so one test covers both "no tournament" and
        // "no live event", which is an lteId of 0.
        if (Arena.currentTournament is not { lteId: not 0 } tournament) return null;
        var info = new Fields { ["id"] = tournament.lteId };
        // The name is an upper-case key built from the prefix: "spring_" gives "SPRING_NAME".
        // Without a prefix, the name is left out and the id stands alone.
        if (tournament.ltePrefix != null) info["name"] = $"{tournament.ltePrefix}NAME".ToUpperInvariant();
        return Json.Serialize(info);
    }

    /// <summary>
    /// For arena index 0 and model 5 this gives "tier_1:model_5". The tier is read from Arena, not
    /// from the tournament, so the joined and finished events match only while the arena index
    /// stays the same.
    /// </summary>
    static string NameOf(Tournament tournament) => $"tier_{Arena.currentArenaIndex + 1}:model_{tournament.tournamentModel.modelID}";
}
