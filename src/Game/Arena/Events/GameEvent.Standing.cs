using BoardState = Vorniks.GameEventLeaderboard.State;

namespace Vorniks;

// The player's rank and points in the event, and the rewards for them.
partial class GameEvent
{
    /// <summary>The rewards for points, in ascending order of the points needed.</summary>
    public List<EventReward> thresholdRewards = [];

    /// <summary>The rewards for ranges of ranks, best ranks first.</summary>
    public List<EventReward> tierRewards = [];

    public GameEventLeaderboard? leaderboard { get; set; }

    /// <summary>True once the ranks will not change any more.</summary>
    public bool IsFinal => leaderboard?.state == BoardState.Final && lastServerStatus == Status.Closed;

    public bool HasPrize => IsFinal && EarnsSomething;

    public List<BonusObject> WonExclusiveRewards => GetExclusiveReward() is { } exclusive && exclusive.IsWon(this) ? exclusive.rewards : [];

    bool EarnsSomething => GetPlayerRank() > 0 && (GetCurrentTier() != null || HighestThreshold?.IsWon(this) == true);

    EventReward? HighestThreshold => thresholdRewards is [.., { threshold: >= 0, rewards.Count: > 0 } highest] ? highest : null;

    /// <summary>
    /// Reads the answer to a request for the leaderboard. If the current event has ended without a prize for the player, it becomes the
    /// previous one.
    /// </summary>
    public void OnInfoReceived(JsonData reply)
    {
        var board = leaderboard ??= new();
        var said = reply.NeedText("status");
        var state = said switch
        {
            "not-available" or "empty" => BoardState.NotAvailable,
            "rebuilding" => BoardState.Rebuilding,
            "waiting-for-leaderboards" => BoardState.WaitingForLeaderboards,
            "final" => BoardState.Final,
            _ => BoardState.Available,
        };
        if (state is BoardState.Available or BoardState.Final) board.Read(reply.Need("payload"));
        board.state = state;

        var isOver = said == "empty" ? status == Status.Closed : state == BoardState.Final && !EarnsSomething;
        if (isOver && Events.currentEvent == this) Events.RollCurrentEvent();
    }

    /// <summary>-1 for a player without points.</summary>
    public int GetPlayerRank() => leaderboard?.currentRank ?? -1;

    public int GetPlayerScore() => leaderboard?.playerEntry?.score ?? 0;

    /// <summary>The prize for everybody who has enough points, whatever their rank.</summary>
    public EventReward? GetExclusiveReward()
    {
        HighestThreshold?.CheckForBackupReward();
        return HighestThreshold;
    }

    public EventReward? GetTierForRank(int rank)
    {
        foreach (var tier in tierRewards)
            if (tier.maxRank >= rank) return tier;
        return null;
    }

    public EventReward? GetCurrentTier() => GetPlayerRank() == -1 ? null : GetTierForRank(GetPlayerRank());

    /// <summary>The tier just above the player's, or the lowest tier if the player has none yet.</summary>
    public EventReward? GetNextTier() =>
        GetCurrentTier() is { } own ? tierRewards.ElementAtOrDefault(tierRewards.IndexOf(own) - 1) : tierRewards.LastOrDefault();

    void ReadRewards(IEnumerable<JsonData> descriptions)
    {
        var rewards = descriptions.Select(description => new EventReward(description)).ToLookup(reward => reward.type);
        thresholdRewards = [.. rewards[EventReward.Type.Threshold].Order()];
        tierRewards = [.. rewards[EventReward.Type.Rank].Order()];
        foreach (var reward in thresholdRewards) reward.CheckForBackupReward();
    }
}
