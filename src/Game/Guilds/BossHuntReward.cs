namespace Vorniks;

/// <summary>What one boss hunt has earned the player.</summary>
public sealed class BossHuntReward
{
    public ProtectedDouble shards = 0;

    /// <summary>From tier 1.</summary>
    public readonly List<ProtectedDouble> guildChests = [0, 0, 0, 0, 0];

    public BossHuntReward() { }

    public BossHuntReward(JsonData data) { }

    public bool IsValid() => false;

    public void Award() { }

    /// <summary>The lowest tier of which it holds a chest; -1 without any.</summary>
    public int GetRewardTier() => guildChests.FindIndex(count => count.Get() > 0) is >= 0 and var index ? index + 1 : -1;
}
