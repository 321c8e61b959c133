namespace Vorniks;

/// <summary>The difficulty and the rewards of a boss hunt of one tier.</summary>
/// <param name="shardsPool">The shards that all members share.</param>
public sealed record TierRewardInfo(double rewardPercentage, int shardsPool, ItemType rewardType, int timeToCompleteMinutes, int totalLife)
{
    public static TierRewardInfo FromJSON(JsonData data) => new(
        data["reward_percentage"].Number ?? 0, data.NeedInt("shards_pool"),
        GuildManager.GuildBonusTypeFromString(data.NeedText("reward_type")), data.NeedInt("time_to_complete_minutes"),
        data.NeedInt("total_life"));
}
