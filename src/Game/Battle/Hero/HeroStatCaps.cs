namespace Vorniks;

/// <summary>The upper limits of what skills, artefacts, gems and boosts add up to. Each can be retuned; 0 lifts it.</summary>
public sealed class HeroStatCaps
{
    const double ShotsOfAutoTapBoost = 6;

    /// <summary>The largest number where there is no limit.</summary>
    public double this[string key] =>
        LeanplumManager.Instance.GetHeroStatCap<double>(key) is not 0 and var cap ? PostProcessSkill(key, cap) : double.MaxValue;

    static double PostProcessSkill(string skill, double cap) => skill switch
    {
        "crit" when InventoryManager.Instance.getExtraCCAbility() is { IsActive: true } focus => cap + focus.ExtraCCModifier,
        "heroAutoAttack" =>
            cap + (InventoryManager.Instance.AutoTapBoostActive ? ShotsOfAutoTapBoost : 0) + Vip(BonusType.AutoAttackBoostPermanent),
        "allGold" when Vip(BonusType.GoldBoostPermanent) is > 0 and var bonus => cap * bonus,
        "idleGold" when Vip(BonusType.IdleGoldBoostPermanent) is > 0 and var bonus => cap * (bonus / 100),
        _ => cap,
    };

    static double Vip(BonusType type) => VipManager.Instance.VipBonusValue(type);
}
