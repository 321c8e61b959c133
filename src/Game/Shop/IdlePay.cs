using static Vorniks.GoldPrompt;

namespace Vorniks;

/// <summary>
/// The gold that was earned while away. It is granted in the step that strikes the absence out, so no way of leaving the game can lose
/// it or have it paid again.
/// </summary>
public sealed class IdlePay(IdleGoldMode mode, double gold, int multiplier)
{
    public double Gold => gold;
    public int Multiplier => multiplier;
    public bool IsMultiplied { get; private set; } = mode == IdleGoldMode.VIP;
    public bool OffersAd => mode == IdleGoldMode.WatchAd && !IsMultiplied;
    public double Earned => IsMultiplied ? gold * multiplier : gold;

    /// <summary>What the absence that is about to be struck out is multiplied by, and for what.</summary>
    public static (IdleGoldMode Mode, int Multiplier) CurrentBonus()
    {
        var vipPercent = (int)Vip.VipBonusValue(BonusType.IdleGoldBoostPermanent);
        if (vipPercent != 0) return (IdleGoldMode.VIP, vipPercent / 100 + 1);
        var hasAd = Ads.IsAdAvailable || Cheats.Instance.testRun;
        var offersAd = hasAd && Game.GetMinimizedTimeSeconds() > Game.minAwayTimeForAd;
        return offersAd ? (IdleGoldMode.WatchAd, 2) : (IdleGoldMode.NoBonus, 1);
    }

    public void Grant(int energy, int shards)
    {
        Inventory.totalGold += Earned;
        Inventory.TotalEnergy += energy;
        Inventory.TotalShards += shards;
    }

    /// <summary>For a video that was watched to its end. It counts once.</summary>
    /// <returns>Whether it was on offer.</returns>
    public bool Multiply()
    {
        if (!OffersAd) return false;
        IsMultiplied = true;
        Inventory.totalGold += Earned - gold;
        return true;
    }
}
