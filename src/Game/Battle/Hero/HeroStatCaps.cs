namespace Vorniks;

/// <summary>Upper limits for the sums of skills, artefacts, gems and boosts. Live values can change them; 0 means no limit.</summary>
public sealed class HeroStatCaps
{
    const double ShotsOfAutoTapBoost = 6;

    /// <summary><see cref="double.MaxValue"/> if there is no limit.</summary>
    public double this[string key] =>
        Remote.GetHeroStatCap<double>(key) is not 0 and var cap ? PostProcessSkill(key, cap) : double.MaxValue;

    static double PostProcessSkill(string skill, double cap) => skill switch
    {
        "crit" when Inventory.getExtraCCAbility() is { IsActive: true } focus => cap + focus.ExtraCCModifier,
        "heroAutoAttack" =>
            cap + (Inventory.AutoTapBoostActive ? ShotsOfAutoTapBoost : 0) + OfVip(BonusType.AutoAttackBoostPermanent),
        "allGold" when OfVip(BonusType.GoldBoostPermanent) is > 0 and var bonus => cap * bonus,
        "idleGold" when OfVip(BonusType.IdleGoldBoostPermanent) is > 0 and var bonus => cap * (bonus / 100),
        _ => cap,
    };

    static double OfVip(BonusType type) => Vip.VipBonusValue(type);
}
