using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// The current strength of hero and minion. The "base" values count skills, but no gems, artefacts or temporary bonuses.
partial class GameManager
{
    public readonly HeroStatCaps statCaps = new();

    public double currentTotalLife => Inventory.currentArmor.Life;
    public double currentTapDamage => Inventory.currentWeapon.Damage;

    public double currentAutoAttackDamage =>
        evolutionStage == 1 && BountyLevel <= 1 ? 2 * currentTapDamage : Inventory.currentRobot.Damage;

    /// <summary>The minion's speed bonus from skills, in percent.</summary>
    public double currentMinionAttackSpeedMultiplier =>
        SkillValue("autoAttackSpeedPercentile") + SkillValue("autoAttackSpeedPercentileEquipped")
        + (IsInArena ? SkillValue("arenaAutoAttackSpeedMinion") : 0);

    /// <summary>The minion's whole speed bonus, in percent, before the cap.</summary>
    public double CurrentAutoAttackBonus
    {
        get
        {
            var bonus = currentMinionAttackSpeedMultiplier + Inventory.currentRobot.GetSpecialGemIncrease()
                + ArtefactValue("minion_speed_artefact");
            var timed = TimedBonus(BonusType.MinionSpeedTimed);
            return timed == 0 ? bonus : bonus + Factor(bonus) * timed;
        }
    }

    /// <summary>Seconds between two attacks of the minion.</summary>
    public double currentAutoAttackInterval => MinionInterval(Math.Min(CurrentAutoAttackBonus, statCaps["minionAutoAttack"]));

    public double baseAutoAttackInterval => MinionInterval(currentMinionAttackSpeedMultiplier);

    /// <summary>In percent.</summary>
    public double currentCriticalChance =>
        baseCriticalChance + ArtefactValue("cc_artefact") + Inventory.currentWeapon.GetSpecialGemIncrease()
        + (IsInArena ? SkillValue("arenaCritCh") : 0);

    public double baseCriticalChance => initialCriticalChance + SkillValue("critChance");

    public double currentCriticalDamageMultiplier =>
        initialCriticalDamage * Factor(SkillValue("critDmg") + SkillValue("critDmgEquipped") + ArtefactValue("crit_dmg_artefact"))
        * (RuleActive("critical_boost") ? 3 : 1);

    public double baseCriticalDamageMultiplier => initialCriticalDamage * Factor(SkillValue("critDmg"));

    /// <summary>The share of his life that the hero regains with each tick, in percent; poison can make it negative.</summary>
    public double currentRegenPercentIncrease => (RuleActive("regeneration_off") ? 0 : Regeneration()) - (RuleActive("poison") ? 2 : 0);

    /// <summary>Shots per second that the hero fires without a tap.</summary>
    public double currentHeroAutoAttackPerSecond
    {
        get
        {
            var shots = SkillValue("autoAttackHeroSkill");
            if (shots > 0) shots *= Factor(SkillValue("autoAttackHeroPercentage") + ArtefactValue("auto_attack_artefact"));
            if (Cheats.Instance.autoAttack) shots += 5;
            shots += Vip.VipBonusValue(BonusType.AutoAttackBoostPermanent);
            if (Inventory.AutoTapBoostActive) shots += 6;
            return shots;
        }
    }

    /// <summary>
    /// Estimates the damage per second of hero and minion together. Critical hits and the minion's speed count with their base values,
    /// without gems, artefacts and temporary bonuses.
    /// </summary>
    public double GetDPS(double weaponDamage, double minionDamage, double tapsPerSecond)
    {
        var damage = minionDamage / baseAutoAttackInterval + weaponDamage * tapsPerSecond;
        var chance = baseCriticalChance;
        return chance > 0 ? damage + (baseCriticalDamageMultiplier - 1) * (chance / 100 * tapsPerSecond) * weaponDamage : damage;
    }

    /// <summary>How many seconds the hero is expected to last.</summary>
    /// <param name="monsterAttackFrequency">Seconds between two blows.</param>
    public double CalculateHeroLifeTimeAtBountyLevel(double heroLife, double monsterDamage, double monsterAttackFrequency)
    {
        var dodge = Inventory.currentArmor.GetSpecialGemIncrease() + SkillValue("dodgeChance") + ArtefactValue("dodge_artefact");
        var blows = heroLife / monsterDamage / (1 - Math.Clamp(dodge, 0, 90) / 100);
        return (blows + 0.5) * monsterAttackFrequency;
    }

    static double MinionInterval(double speedBonus)
    {
        var seconds = Inventory.currentRobot.AttackInterval / Factor(Math.Max(speedBonus, 0));
        return seconds > 0 ? seconds : 0.1;
    }

    double Regeneration()
    {
        var percent = SkillValue("regenerateLife") + ArtefactValue("regen_artefact");
        if (IsInArena) percent = percent + ArtefactValue("regen_arena_artefact") + SkillValue("arenaRegen");
        return RuleActive("hero_regen") ? percent * 3 : percent;
    }
}
