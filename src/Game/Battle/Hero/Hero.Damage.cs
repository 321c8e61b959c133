using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// The damage that bullets, and the missile of the ability "Nuke", do to the monster. Chances are in percent.
partial class Hero
{
    const double baseMinBerserkHealthRatio = 5;
    const double SecondsOfTapStun = 5;
    const double TapsPerSecondOfNuke = 10;

    /// <summary>How many hits the weapon and the minion have landed in a row. Incremental damage grows with them.</summary>
    public int consecutiveHitsWeapon, consecutiveHitsMinion;

    static bool IsBossInvulnerable => HuntRuleActive("boss_invulnerable");

    /// <summary>Called when a bullet arrives at this point, in world coordinates.</summary>
    public void HitMonster(Vector2 position, bool autoAttack)
    {
        if (CurrentMonster is not { } monster) return;
        if (monster.GraphicalObject?.IsHit(position) != true) return;
        if (IsKillingBlow())
        {
            monster.Hit(1000, HitType.KillingBlow);
            return;
        }
        if (Rolls(SkillValue("stunOnTap"))) monster.Stun(SecondsOfTapStun);

        var (damage, hitType) = RollDamage(monster, autoAttack);
        if (Inventory.getShieldAbility().IsActive) damage *= Factor(SkillValue("shieldDamage"));
        if (monster.monsterType == MonsterType.Boss)
        {
            damage *= Factor(SkillValue("damageBosses"));
            if (IsInArena) damage *= Factor(SkillValue("arenaDamageBosses"));
        }
        monster.Hit(damage, hitType, position);
    }

    public void HitWithNuke()
    {
        Sound.PlayNukeHitSound();
        var damage = IsBossInvulnerable ? 0 : GetNukeValue();
        if (CurrentMonster is not { } monster) return;
        if ((RuleActive("nuke_kills") || Cheats.Instance.nukeKills) && damage < monster.currentHealthPoints)
            damage = monster.currentHealthPoints + 1;
        if (HuntRuleActive("nuke_stun")) monster.Stun(HuntValue("nuke_stun"));
        monster.Hit(damage, HitType.MegaHit);
        monster.RunAnimation("dazed_animation");
    }

    public double GetNukeValue()
    {
        var nuke = Inventory.getNukeAbility();
        return EstimateDPS(TapsPerSecondOfNuke) * nuke.NukeModifier * HuntFactor(nuke);
    }

    /// <summary>The damage per second of pet and hero together, without abilities, streaks and the cap on critical hits.</summary>
    public double EstimateDPS(double tapsPerSecondNow)
    {
        var tap = Game.currentTapDamage;
        return Game.currentAutoAttackDamage / Game.currentAutoAttackInterval + tap * tapsPerSecondNow
            + tap * (Game.currentCriticalDamageMultiplier - 1) * (Game.currentCriticalChance / 100 * tapsPerSecondNow);
    }

    /// <summary>Has a side effect: in berserk mode, a shot that is not automatic costs the hero life.</summary>
    public double CalculateDamage(bool autoAttack)
    {
        var damage = Game.currentTapDamage;
        if (Inventory.getExtraDPTAbility() is { IsActive: true } rage) damage *= rage.ExtraDPTModifier / 100;
        foreach (var ability in Inventory.abilities)
            if (ability.IsActive && ability is not Nuke) damage *= HuntFactor(ability);

        if (!autoAttack && NodeValue("Berserk") is > 0 and var berserk && Trees.IsBerserkModeOn())
        {
            damage *= Factor(berserk);
            if (LifeLeft >= GetMinBerserkHealthRatio()) Inventory.currentLife -= Inventory.totalLife / 100;
        }
        damage *= Factor(ForLostLife("Razor's Edge"));
        return Game.IsReturnPushActive() ? damage * 1.5 : damage;
    }

    /// <inheritdoc cref="CalculateDamage"/>
    public double CalculateCriticalDamage(bool autoAttack) => CalculateDamage(autoAttack) * Game.currentCriticalDamageMultiplier;

    public double GetMinBerserkHealthRatio() => HasNode("Self Restrain") ? (int)NodeValue("Self Restrain") : baseMinBerserkHealthRatio;

    public double GetKillingBlowChance()
    {
        var artefact = Inventory.currentWeapon.itemElement == ElementType.Dark ? ArtefactValue("kb_artefact") : 0;
        return Math.Min(SkillValue("killingBlow") + artefact, Game.statCaps["killingBlow"]);
    }

    public bool IsKillingBlow()
    {
        var chance = GetKillingBlowChance() + (RuleActive("killing_blow") ? 1 : 0);
        if (HuntRuleActive("kb_chance_dodge")) chance += Hunts.additionalKBChance;
        if (IsHunt && !IsBossInvulnerable) chance /= 10;
        return Rolls(HuntRuleActive("no_killing_blow") ? 0 : chance);
    }

    public bool IsCriticalHit()
    {
        if (RuleActive("criticals_off")) return false;
        var chance = Math.Min(Game.currentCriticalChance, Game.statCaps["crit"]) * (RuleActive("critical_chance_boost") ? 2 : 1);
        if (Inventory.getExtraCCAbility() is { IsActive: true } focus) chance += focus.ExtraCCModifier;
        return Rolls(chance + ThresholdsAboveLife("Last Stand"));
    }

    public void ResetIncremental()
    {
        if (onSteroidsTimer == 0) consecutiveHitsWeapon = 0;
        consecutiveHitsMinion = 0;
    }

    (double Damage, HitType Type) RollDamage(Monster monster, bool autoAttack)
    {
        if (RuleActive("no_hero_damage") || IsBossInvulnerable || HuntRuleActive("no_tap_dmg")) return (0, HitType.Normal);
        if (IsCriticalHit()) return HitCritically(monster, autoAttack);
        if (RuleActive("critical_only") || HuntRuleActive("crit_only")) return (0, HitType.Normal);
        return (CalculateDamage(autoAttack) * ExtendStreak(), HitType.Normal);
    }

    (double Damage, HitType Type) HitCritically(Monster monster, bool autoAttack)
    {
        var damage = CalculateCriticalDamage(autoAttack);
        Inventory.getShieldAbility().DecreaseRemainingCooldown(HuntValue("crit_shield_cooldown"));
        Inventory.getNukeAbility().DecreaseRemainingCooldown(HuntValue("crits_nuke_cooldown"));
        if (!HuntRuleActive("boss_heal_crit")) return (damage, HitType.Critical);
        monster.Heal();
        return (0, HitType.MonsterHeal);
    }

    /// <summary>Counts this hit, and returns the damage factor that the hits before it have earned.</summary>
    double ExtendStreak()
    {
        var step = SkillValue("incrementalDamage") + SkillValue("countWeapon") + (IsHunt ? SkillValue("incrementalDmgBossHunt") : 0);
        if (step <= 0) return 1;
        step = step * Factor(ArtefactValue("incremental_damage_artefact")) + ForLostLife("Adrenaline");
        step = Math.Min(step, Game.statCaps["heroIncremental"]) * (RuleActive("incremental_boost") ? 4 : 1);
        return Factor(step * consecutiveHitsWeapon++);
    }

    static double HuntFactor(Ability ability) => HuntRuleActive(ability.DamageRule) ? HuntValue(ability.DamageRule) : 1;

    /// <summary>The node's value, multiplied by the percentage of life that the hero has lost.</summary>
    static double ForLostLife(string node) => Math.Max(NodeValue(node), 0) * (100 - LifeLeft);

    /// <summary>
    /// Each point in the node adds one percent to a chance while the hero's life is below that point's threshold. Returns the sum.
    /// </summary>
    static int ThresholdsAboveLife(string nodeName)
    {
        if (Trees.GetSkill(nodeName) is not { } node || !node.IsUnlocked()) return 0;
        var count = 0;
        for (var point = 0; point < node.allocatedPoints; point++)
            if (LifeLeft < node.initialValue + node.increment * point) count++;
        return count;
    }
}
