namespace Vorniks;

/// <summary>The upper limits of what skills, artefacts, gems and boosts add up to. Each can be retuned; 0 lifts it.</summary>
public sealed class HeroStatCaps
{
    const double ShotsOfAutoTapBoost = 6;

    readonly Dictionary<string, double> caps = new()
    {
        // Factors.
        ["allGold"] = 4,
        ["idleGold"] = 3,

        // Percents.
        ["crit"] = 75,
        ["dodge"] = 75,
        ["killingBlow"] = 0.2,
        ["minionAutoAttack"] = 0,
        ["regeneration"] = 5,
        ["revive"] = 25,
        ["miss"] = 25,
        ["heroIncremental"] = 6,

        ["monsterGold"] = 6, // hundreds of percent
        ["heroAutoAttack"] = 3, // shots a second
        ["boost_maximum_duration"] = 120, // hours
    };

    /// <summary>The largest number where there is no limit.</summary>
    public double this[string key] =>
        caps.TryGetValue(key, out var builtIn) && LeanplumManager.Instance.GetHeroStatCap(key, builtIn) is not 0 and var cap
            ? PostProcessSkill(key, cap)
            : double.MaxValue;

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
