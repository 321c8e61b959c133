namespace Vorniks;

/// <summary>One day of the fugitive calendar.</summary>
public sealed class Fugitive
{
    public string monsterID = "", monsterName = "";
    public BonusType rewardType;
    public int rewardCount;

    /// <summary>From 1.</summary>
    public int day;

    /// <summary>True for every seventh day, which has the best reward.</summary>
    public bool EndsWeek => day % 7 == 0;

    public BonusObject GetReward()
    {
        var isDoubled = Vip.VipBonusValue(BonusType.FugitiveRewardsBoost) > 0;
        return BonusObject.Spawn(rewardType, isDoubled ? rewardCount * 2 : rewardCount);
    }
}
