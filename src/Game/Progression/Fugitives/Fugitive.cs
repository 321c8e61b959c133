namespace Vorniks;

/// <summary>One day of the calendar.</summary>
public sealed class Fugitive
{
    public string monsterID = "", monsterName = "";
    public BonusType rewardType;
    public int rewardCount;

    /// <summary>From 1.</summary>
    public int day;

    /// <summary>Every seventh day pays best.</summary>
    public bool EndsWeek => day % 7 == 0;

    public BonusObject GetReward()
    {
        var isDoubled = Vip.VipBonusValue(BonusType.FugitiveRewardsBoost) > 0;
        return BonusObject.Spawn(rewardType, isDoubled ? rewardCount * 2 : rewardCount);
    }
}
