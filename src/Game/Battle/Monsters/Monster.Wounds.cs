using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// Changes to a monster's life: hits, poison and regeneration. This file also handles stuns.
partial class Monster
{
    const double DodgeChance = 20, QuickTick = 0.1, SlowTick = 1, RegenStartsBelow = 0.9;

    public double currentHealthPoints;

    /// <summary>True if the last hit killed the monster and did more damage than its full life.</summary>
    public bool oneShotKill;

    public HitType lastHit = HitType.Hero;
    public bool isPoisoned;

    /// <summary>Seconds until the stun ends.</summary>
    public double stunTime;

    double regenTimer;
    bool hasRegenStarted;
    SceneObject? stunAnimation;

    bool IsImmune => double.IsPositiveInfinity(currentHealthPoints);

    /// <summary>In percent.</summary>
    public double GetHealthRatio() => IsImmune ? 100 : healthPoints is not 0 and var full ? currentHealthPoints / full * 100 : 0;

    /// <summary>Takes life from the monster. If none is left, the monster dies in its next step.</summary>
    /// <param name="position">Has no effect: it makes no difference where the monster is hit.</param>
    public void Hit(double damage, HitType hitType, Vector2 position = default)
    {
        if (currentHealthPoints <= 0) return;
        if (monsterType == MonsterType.Boss)
        {
            damage *= Factor(ArtefactValue("boss_damage_artefact"));
            if (IsInArena) damage *= Factor(ArtefactValue("extra_dmg_bosses_arena_artefact"));
        }

        if (hitType == HitType.KillingBlow) (damage, hitType) = IsImmune ? (0, HitType.Normal) : (currentHealthPoints + 1, hitType);
        else if (RuleActive("monster_dodge") && Rolls(DodgeChance)) (damage, hitType) = (0, HitType.MonsterDodge);

        if (!IsImmune) currentHealthPoints = Math.Max(currentHealthPoints - damage, 0);
        oneShotKill = currentHealthPoints == 0 && hitType != HitType.KillingBlow && damage > healthPoints;
        if (currentHealthPoints == 0 && hitType != HitType.MegaHit && HuntRuleActive("boss_revives_unless_nuke"))
        {
            Heal();
            hitType = HitType.MonsterHeal;
        }

        lastHit = hitType;
        ShowDamage(damage, hitType);
        if (phase == Phase.Fighting && hitType is not (HitType.Revive or HitType.MonsterDodge)) RunAnimation("hit_animation");
    }

    public void Heal() => currentHealthPoints = healthPoints;

    /// <summary>Poisons the monster for the rest of its life.</summary>
    public void Poison()
    {
        if (isPoisoned || IsDead || IsImmune) return;
        isPoisoned = true;
        ShowDamage(0, HitType.Poisoned);
    }

    /// <summary>Stuns the monster, and interrupts its attack.</summary>
    public void Stun(double seconds)
    {
        if (phase == Phase.Fighting)
        {
            graphicalObject?.attackInProgress = false;
            RunAnimation("hit_animation");
        }
        stunTime = seconds;
        ShowDamage(0, HitType.Stun);
    }

    public bool IsMonsterStunned() => stunTime > 0;

    public void StartStunAnimation()
    {
        if (graphicalObject != null) stunAnimation ??= EffectManager.Instance?.SpawnStunAnimation(this);
    }

    public void StopStunAnimation()
    {
        stunAnimation?.Destroy();
        stunAnimation = null;
    }

    /// <summary>Shows the damage, or a word such as "Stunned", as text that rises over the monster.</summary>
    public static void ShowDamage(double damagePoints, HitType hitType) => DamageText.Show(damagePoints, hitType);

    void EndStun()
    {
        StopStunAnimation();
        stunTime = 0;
    }

    void UpdateLife(float delta)
    {
        if (IsImmune) return;
        if (isPoisoned) Tick(delta, QuickTick, percent: -1);
        else if (RuleActive("monster_regen") && currentHealthPoints < healthPoints) Tick(delta, SlowTick, percent: 1);
        else if (RuleActive("monster_poisoned")) Tick(delta, SlowTick, percent: -5);

        if (!HuntRuleActive("boss_regen")) return;
        var share = currentHealthPoints / healthPoints;
        hasRegenStarted |= share < RegenStartsBelow;
        if (hasRegenStarted && share < 1 && HuntValue("boss_regen") is > 0 and var percentPerSecond)
            Tick(delta, QuickTick, percentPerSecond * QuickTick);
    }

    // Poison and all kinds of regeneration share one timer.
    void Tick(float delta, double interval, double percent)
    {
        if ((regenTimer += delta) <= interval) return;
        regenTimer = 0;
        currentHealthPoints += healthPoints / 100 * percent;
    }
}
