namespace Vorniks;

/// <summary>One row of the VIP table: a number of points, and the rewards and perks that the player gets for reaching it.</summary>
public sealed class VIPLevel
{
    const int RewardPlaces = 2;

    public readonly int level, unlockRequirement;
    public readonly List<BonusObject> rewards = [];

    public VIPLevel(CSVData row)
    {
        (level, unlockRequirement) = (row.IntValue("vipLevel"), row.IntValue("unlockRequirement"));
        for (var place = 1; place <= RewardPlaces; place++)
        {
            var type = Bonuses.BonusTypeFromBonusString(row.Cell($"rewardType_{place}") as string);
            if (type == BonusType.Invalid) continue;
            var reward = BonusObject.Spawn(type, 1);
            if (type is BonusType.Object or BonusType.Artefact or BonusType.ProfilePortrait)
                reward.inventoryItemId = row.StringValue($"rewardId_{place}");
            else reward.bonusNumber = row.ContainsKey($"rewardNumber_{place}") ? row.IntValue($"rewardNumber_{place}") : 0;
            rewards.Add(reward);
        }
    }

    public bool IsUnlocked() => Vip.currentVipPoints >= unlockRequirement;
}
