namespace Vorniks;

/// <summary>
/// Videos and purchases give points, points unlock levels, and levels give items and perks. Other code asks here for the perks.
/// </summary>
public sealed class VipManager : Manager<VipManager>
{
    public List<VIPLevel> vipLevels = [];

    ProtectedLong points = 0;

    public long currentVipPoints
    {
        get => points;
        set
        {
            var before = GetCurrentVipLevel();
            points = value;
            // While the game is loading, the points come from the saved game, so there is no new level to announce. The rewards are granted
            // later, once items and portraits are loaded.
            if (GetCurrentVipLevel() == before || Shared.Find<GameplayScene>() is not { Loading: false } scene) return;
            VipLevelChanged();
            if (GetCurrentVipLevel() > before && !Cheats.Instance.testRun) scene.ShowVIPLevelUpMessage();
        }
    }

    public void Load() => vipLevels = [.. CSVLoader.LoadMultiple("GameDesign/Inventory/vip").Select(row => new VIPLevel(row))];

    /// <summary>0 below the first level.</summary>
    public int GetCurrentVipLevel() => vipLevels.FindLast(static level => level.IsUnlocked())?.level ?? 0;

    /// <summary>The sum of the rewards of this type in all unlocked levels.</summary>
    public double VipBonusValue(BonusType bonusType) => Perk(bonusType) ?? 0;

    public bool IsVipBonusUnlocked(BonusType vipBonusType) => Perk(vipBonusType) != null;

    public bool SkipAdsPermanent() => IsVipBonusUnlocked(BonusType.SkipAdsPermanent);

    /// <summary>Adds the points for one video, watched or skipped.</summary>
    public void IncrementVIPPoints() => currentVipPoints += IsVipBonusUnlocked(BonusType.VipPointsAdBoost) ? 2 : 1;

    /// <summary>The amount plus the percentage of a perk, rounded down.</summary>
    public int Raised(int amount, BonusType perk) => amount + (int)(VipBonusValue(perk) * amount / 100);

    public void ReloadVipStatus() => VipLevelChanged();

    double? Perk(BonusType type)
    {
        long held = points;
        double? sum = null;
        foreach (var level in vipLevels)
        {
            if (held < level.unlockRequirement) break;
            foreach (var reward in level.rewards)
                if (reward.bonusType == type) sum = (sum ?? 0) + reward.bonusNumber;
        }

        return sum;
    }

    void VipLevelChanged()
    {
        var isPlaying = Shared.Find<GameplayScene>() is { Loading: false };
        foreach (var reward in vipLevels.TakeWhile(level => level.IsUnlocked()).SelectMany(level => level.rewards))
        {
            switch (reward.bonusType)
            {
                case BonusType.Object or BonusType.Artefact
                    when Inventory.GetInventoryItem(reward.inventoryItemId) is { IsUnlocked: false }:
                case BonusType.ProfilePortrait:
                    Bonuses.Collect(reward.Clone(), onlyIfLocked: true, cleanupObject: false);
                    break;
                case BonusType.ExtraBossAttack when isPlaying:
                    Login.RequestUpdateProfile(false);
                    break;
            }
        }

        DailyAds.UpdateBonusDuration();
    }
}
