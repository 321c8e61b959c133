namespace Vorniks;

/// <summary>The player's reward for one boss hunt.</summary>
public sealed class BossHuntReward
{
    public ProtectedDouble shards = 0;

    /// <summary>The number of chests by tier, beginning with tier 1.</summary>
    public readonly List<ProtectedDouble> guildChests = [0, 0, 0, 0, 0];

    public BossHuntReward() { }

    /// <summary>Chests of a tier that this game does not know count as chests of its highest tier.</summary>
    public BossHuntReward(JsonData data)
    {
        if (data["shards"].Number is { } won) shards = Math.Max(0, won);
        else Log.Warning("[Guild] ParsePendingReward unexpected data type for shards.");

        var offerings = data.Need("offerings");
        foreach (var tier in Enumerable.Range(1, offerings.Members.Count()))
            guildChests[Math.Min(tier, guildChests.Count) - 1] += Math.Max(0, offerings.NeedInt($"{tier}"));
    }

    public bool IsValid() => shards > 0 || GetRewardTier() > 0;

    /// <summary>The lowest tier of the chests in this reward; -1 if there are none.</summary>
    public int GetRewardTier() => guildChests.FindIndex(count => count.Get() > 0) is >= 0 and var index ? index + 1 : -1;

    public void Award()
    {
        Inventory.TotalShards += shards;
        foreach (var (index, count) in guildChests.Index()) Inventory.guildChestNumberPerTier[index] += (long)count.Get();
        Guilds.totalSuccesfulGuildHunts++;
        Analytics.SendHuntRewardClaimedEvent(this);
    }
}
