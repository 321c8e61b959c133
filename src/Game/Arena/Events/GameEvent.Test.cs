namespace Vorniks;

// For developers: an event that runs through all its states in twenty seconds, without a back end.
partial class GameEvent
{
    static readonly TimeSpan TestCounting = TimeSpan.FromSeconds(10);

    public static GameEvent MakeTestEvent() => new()
    {
        status = Status.Created,
        startDate = Clock.Now.AddSeconds(5),
        endDate = Clock.Now.AddSeconds(10),
        localePrefix = "QEV_",
        thresholdRewards = [EventReward.Make(50, "", BonusType.Shards, 500)],
        tierRewards =
        [
            TestTier(1, 1, EventBadge.Purple, chests: 20, doublings: 4),
            TestTier(2, 10, EventBadge.Gold, chests: 10, doublings: 3),
            TestTier(11, 50, EventBadge.Silver, chests: 8, doublings: 2),
            TestTier(51, 200, EventBadge.Bronze, chests: 7, doublings: 1),
            TestTier(201, 1000, EventBadge.Copper, chests: 5),
            TestTier(1001, 5000, EventBadge.Tin, chests: 3),
            TestTier(5001, 10000, EventBadge.Iron, chests: 1),
        ],
        leaderboard = GameEventLeaderboard.MakeNotInTop(),
    };

    static EventReward TestTier(int minRank, int maxRank, EventBadge badge, int chests, int doublings = 0)
    {
        var tier = EventReward.Make(minRank, maxRank);
        tier.badge = badge;
        tier.rewards.Add(BonusObject.Spawn(BonusType.MysteryChest, chests));
        if (doublings > 0) tier.rewards.Add(BonusObject.Spawn(BonusType.DoubleDamage, doublings));
        return tier;
    }

    void CloseTestEvent()
    {
        if (status != Status.PendingResult || -TimeLeft <= TestCounting) return;
        lastServerStatus = Status.Closed;
        leaderboard?.state = GameEventLeaderboard.State.Final;
        ChangeTo(Status.Closed);
    }
}
