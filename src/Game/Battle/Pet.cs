using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>The minion at the hero's side. It attacks on its own timer, and the blow lands when its animation says so.</summary>
public sealed class Pet : VKGameEntity, VKGraphicalObjectDelegate
{
    /// <summary>Seconds until the next attack.</summary>
    public double currentTime;

    /// <summary>The glow of a legendary minion; null for other minions.</summary>
    public LegendaryEffect? effect;

    Vector2 currentTargetPoint;
    bool firePending;

    static AutoFireAbility Overdrive => Inventory.getAutoFireAbility();

    static double Interval => Overdrive is { IsActive: true, OverdriveSpeedMultiplier: > 0 and var percent }
        ? Game.currentAutoAttackInterval / (percent / 100)
        : Game.currentAutoAttackInterval;

    public override void InitializeObject()
    {
        currentTime = Game.currentAutoAttackInterval * Factor(Inventory.GetGemIncreaseValueOnItemType(GemType.Special, ItemType.Robot));
        firePending = false;

        effect = null;
        if (graphicalObject == null || Inventory.currentRobot is not { isLegendary: true } minion) return;
        effect = EffectManager.Instance?.SpawnPetEffect(minion);
        effect?.BindToPet(graphicalObject, minion.tier);
    }

    public void UpdateModelScale() => graphicalObject?.Object.Scale = new(IsHunt ? .65f : 1.3f);

    public override void Update(float delta)
    {
        if (Game.currentLevel is not { levelFailed: false } level || Game.StartGameTutorialInProgress) return;

        // Overdrive also shortens a wait that began before it.
        if (Overdrive.IsActive) currentTime = Math.Min(currentTime, Interval);
        currentTime -= delta;
        if (currentTime > 0 || level.GetCurrentMonster() is not { IsDead: false, GraphicalObject: { } target }) return;
        Attack(target.GetHitPoint());
        currentTime = Interval;
    }

    /// <summary>
    /// Starts an attack. If the previous blow has not landed yet, it lands now, so that no blow is lost when attacks follow each other
    /// fast.
    /// </summary>
    public void Attack(Vector2 targetPoint)
    {
        currentTargetPoint = targetPoint;
        if (firePending) LandBlow();
        graphicalObject?.PlayAnimation(Overdrive.IsActive ? "frenzy_animation" : "attack_animation");
        firePending = true;
    }

    public void EventTriggered(string eventName) => LandBlow();

    public void CompletedAnimation(string animationName) { }

    public void HitMonster(Vector2 position)
    {
        if (Game.currentLevel?.GetCurrentMonster() is not { } monster) return;

        var damage = 0.0;
        if (!RuleActive("no_minion") && !HuntRuleActive("boss_invulnerable") && !HuntRuleActive("no_minion_dmg"))
        {
            damage = RollDamage();
            if (Rolls(SkillValue("minionPoisonChance") / (IsHunt ? 10 : 1))) monster.Poison();
        }
        if (IdleMode.Instance.Active && HasNode("Inspiration")) damage += Game.currentTapDamage * NodeValue("Inspiration") / 100;
        monster.Hit(damage, HitType.Pet, position);
    }

    void LandBlow()
    {
        HitMonster(currentTargetPoint);
        Sound.PlayMinionShootSound();
        firePending = false;

        if (!HuntRuleActive("minion_attack_dodge")) return;
        Hunts.additionalDodgeChance = Math.Min(Hunts.additionalDodgeChance + HuntValue("minion_attack_dodge"), 100);
    }

    static double RollDamage()
    {
        var damage = Game.currentAutoAttackDamage;
        if (StreakPercent() is { } percent) damage *= Factor(percent * Game.hero.consecutiveHitsMinion++);
        if (Inventory.getExtraDPTAbility() is { IsActive: true } rage) damage *= rage.ExtraDPTModifier / 100;
        if (Inventory.getExtraCCAbility().IsActive) damage *= Factor(SkillValue("minionFocusDamage"));
        if (Overdrive.IsActive && RuleActive("overdrive_dmg")) damage *= 5;
        return Rolls(SkillValue("minion2XDamage") + ArtefactValue("minion_double_damage_artefact")) ? damage * 2 : damage;
    }

    // The percentage that each earlier hit on this monster adds to the damage. Null if the player has no skill for it.
    static double? StreakPercent()
    {
        var percent = SkillValue("countCompanion") + (IsHunt ? SkillValue("countCompanionBossHunt") : 0);
        if (percent <= 0) return null;
        percent *= Factor(ArtefactValue("incremental_damage_artefact")) * (RuleActive("incremental_boost") ? 4 : 1);
        return percent + HuntValue("minion_incremental") + (IsHunt ? GuildBonus("Trainer") : 0);
    }
}
