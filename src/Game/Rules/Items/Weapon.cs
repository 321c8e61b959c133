using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>The hero's weapon. Its power is the damage of one tap.</summary>
public sealed class Weapon : PoweredItem
{
    static readonly ElementIds DamageArtefacts = new("_weapon_damage_artefact");
    static readonly ElementIds OpposedRule = new("_weapon_opposing_armor"), DifferentRule = new("_weapon_different_armor");
    static readonly ElementIds PlainRule = new("_weapon");

    public Weapon() => type = ItemType.Weapon;

    /// <summary>The name of the weapon's picture in the hero's hand.</summary>
    public string Look => isLegendary ? modelName + "2" : modelName;

    public double Damage => GetCurrentPowerValue();
    public double UpgradeDamage => GetCurrentUpgradeValue();

    protected override (double, double) PowerGrowth => (Game.WeaponDamageInitial, Game.WeaponDamageLevelMultiplier);

    public override void Equip()
    {
        base.Equip();
        Game.hero?.UpdateCurrentEquipment();
    }

    public double GetDamageMultiplier(bool withGems, bool withArenaBonuses, bool withSkillPointsBonuses) =>
        GetMultiplier(withGems, withArenaBonuses, withSkillPointsBonuses);

    public double GetBonusForBossChallengeElementRule() =>
        HuntRuleBonus(Inventory.currentArmor, OpposedRule, DifferentRule, PlainRule);

    protected override double GetMultiplier(bool withGems, bool withArenaBonuses, bool withSkillPointsBonuses)
    {
        var factor = GemsAndSkillPoints(withGems, withArenaBonuses || withSkillPointsBonuses, "Attack")
            * GetBonusForSkill("tapDamageValue") * GetBonusForSkill("weaponDamageEquipped") * LastingBonuses()
            * ArtefactFactor("damage_artefact") * ArtefactFactor("weapon_damage_artefact") * ElementArtefacts(DamageArtefacts)
            * ArtefactFactor("minus_plus_dmg_artefact") * StageArtefact("damage_stage_artefact");

        if (withArenaBonuses)
        {
            if (IsInArena) factor *= GetBonusForSkill("arenaDmg") * ArtefactFactor("arena_dmg_artefact");
            if (Hunts.challengeModeOn) factor *= GetBonusForSkill("bossHuntDmg") * Factor(GuildBonus("Standard Bearer"));
            factor *= Circumstances(BonusType.WeaponDamageTimed) * (1 + GetBonusForBossChallengeElementRule());
        }

        return Math.ScaleB(factor, DamageDoublings() + Doublings(Inventory.PremiumDamageBoostActive2)
            + Doublings(Inventory.PremiumDamageBoostActive3) + Doublings(Inventory.PremiumDamageBoostActive4));
    }
}
