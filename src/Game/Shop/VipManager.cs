namespace Vorniks;

/// <summary>The VIP levels and their lasting rewards. Nobody is a VIP yet.</summary>
public sealed class VipManager : Manager<VipManager>
{
    public long currentVipPoints;

    /// <summary>The sum of the rewards of this type in all unlocked levels.</summary>
    public double VipBonusValue(BonusType type) => 0;

    public bool IsVipBonusUnlocked(BonusType type) => false;

    public bool SkipAdsPermanent() => false;

    public void Load() { }
    public void ReloadVipStatus() { }
    public void IncrementVIPPoints() { }
}
