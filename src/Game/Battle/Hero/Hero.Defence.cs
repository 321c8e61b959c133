/*
 * Hit takes a landed blow through a fixed series of outcomes: shield, invulnerability, revival,
 * miss, dodge, and finally TakeDamage, which lowers the life in the inventory. When the life runs
 * out, Die starts the fall and sets heroUpdateBlocked, which stops further blows and makes Update
 * call LieDown instead of shooting. In a duel the level fails through CompletedAnimation, reached
 * from the view or from LieDown; in other modes TakeDamage fails it at once. IsDodge, IsMiss and
 * IsRevive make a new roll on each call, so ask them once per blow.
 */
using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// The effects of a monster's blow on the hero. Chances are in percent.
partial class Hero
{
    const string DeathAnimation = "death_animation";

    /// <summary>
    /// Seconds after which the hero's fall counts as finished. Needed if the player changes the armour during the fall: the new view does
    /// not report the end of the fall.
    /// </summary>
    const float LongestFall = 4;

    float secondsDown;

    /// <summary>Called when a blow of the current monster lands.</summary>
    public void Hit()
    {
        // Another blow would restart the hero's fall, and a level that waits for the end of the fall might never fail.
        if (heroUpdateBlocked || CurrentMonster is not { } monster) return;

        if (Inventory.getShieldAbility() is { IsActive: true } shield)
        {
            // The blow that breaks the shield is still absorbed, because the method returns below.
            if (HuntRuleActive("shield_breaker")) shield.IsActive = false;
            IdleMode.Instance.OnHeroHit();
            Scene.heroFxShield.Dent();
            return;
        }

        // Worked out once, before the outcome is known: it can advance the monster's hit count, so
        // even a blow that misses may count.
        var damage = DamageOfBlow(monster);
        // The order matters: revival is rolled only for a blow above the remaining life, and if
        // that roll fails, the blow can still miss or be dodged.
        if (RuleActive("hero_invulnerable") || HuntRuleActive("hero_invulnerable")) TakeDamage(0);
        else if (damage > Inventory.currentLife && IsRevive()) Revive();
        else if (IsMiss()) ShowDamage(0, HitType.Miss);
        else if (IsDodge()) Dodge(monster);
        else TakeDamage(damage);
    }

    public void Heal()
    {
        GraphicalObject?.PlayAnimation("heal_animation");
        Inventory.ResetLife();
    }

    public void Die()
    {
        GraphicalObject?.PlayAnimation(DeathAnimation);
        Sound.PlayHeroDieSound();
        if (IsBounty) Game.LivesLostCount++;
        if (IsFugitive) Scene.levelText.TellOfEscape();
        DropArmorEffect();
        if (Game.bonusMonster is { isAlive: true } alien) alien.InstantKill();
        (heroUpdateBlocked, secondsDown) = (true, 0);
    }

    public void CompletedAnimation(string animationName)
    {
        // The check of levelFailed lets both the view and LieDown report the same fall without
        // failing the level twice.
        if (animationName == DeathAnimation && IsDuel && Game.currentLevel is { levelFailed: false } level) level.FailLevel();
    }

    public void EventTriggered(string eventName) { }

    public double GetDodgeChance() => HuntRuleActive("no_dodge") ? 0 : Math.Min(
        Inventory.currentArmor.GetSpecialGemIncrease() + SkillValue("dodgeChance") + ArtefactValue("dodge_artefact"),
        Game.statCaps["dodge"]);

    public bool IsDodge()
    {
        var chance = RuleActive("dodge_off") ? -1 : GetDodgeChance();
        if (HuntRuleActive("minion_attack_dodge"))
        {
            chance += Hunts.additionalDodgeChance;
            // Spent by this roll, whether or not it succeeds.
            Hunts.additionalDodgeChance = 0;
        }
        // The node's points are added after the cap, so they can lift the chance above it.
        return Rolls(chance + ThresholdsAboveLife("Heightened Senses"));
    }

    public bool IsMiss() => Rolls(Math.Min(SkillValue("miss") + ArtefactValue("missfire_artefact"), Game.statCaps["miss"]));

    public bool IsRevive()
    {
        var chance = SkillValue("revive") + ArtefactValue("revive_artefact") + GuildBonus("Resurrector");
        if (Inventory.getExtraDPTAbility().IsActive) chance += SkillValue("reviveDuringRage");
        return Rolls(Math.Min(chance, Game.statCaps["revive"]));
    }

    void LieDown(float delta)
    {
        if ((secondsDown += delta) > LongestFall) CompletedAnimation(DeathAnimation);
    }

    static double DamageOfBlow(Monster monster)
    {
        var damage = monster.damagePerHit;
        // The count rises after it is read: starting from 0, the first blow uses 0 and the second
        // uses 1. The line below then reads the raised count.
        if (HuntRuleActive("incremental_boss")) damage *= Factor(HuntValue("incremental_boss") * monster.nbHitsDealt++);
        damage *= Factor(HuntValue("incremental_boss_on_dodge") * monster.nbHitsDealt);
        return HuntRuleActive("boss_kb") ? 2 * Inventory.totalLife : damage;
    }

    void Revive()
    {
        ShowDamage(0, HitType.Revive);
        Heal();
        IdleMode.Instance.OnHeroHit();
    }

    void Dodge(Monster monster)
    {
        ShowDamage(0, HitType.Dodge);
        if (Rolls(SkillValue("nukeOnDodge"))) Scene.PlayNukeEffect();
        var healChance = SkillValue("healOnDodge") + (IdleMode.Instance.Active ? NodeValue("Absorbtion") : 0);
        if (Rolls(healChance) || RuleActive("heal_on_dodge") || HuntRuleActive("heal_on_dodge")) Heal();
        if (HuntRuleActive("incremental_boss_on_dodge")) monster.nbHitsDealt++;
        if (Inventory.currentWeapon.itemElement != ElementType.Dark || !HuntRuleActive("kb_chance_dodge")) return;
        Hunts.additionalKBChance = Math.Min(Hunts.additionalKBChance + HuntValue("kb_chance_dodge"), 100);
    }

    void TakeDamage(double damage)
    {
        // Comes before the loss of life, because the thorns use CalculateDamage, which depends on
        // the life left and can itself cost life in berserk mode.
        IdleMode.Instance.OnHeroHit();
        Inventory.currentLife -= damage;
        GraphicalObject?.PlayAnimation("hit_animation");
        ShowDamage(damage, HitType.Hero);
        // In a test run, the life may drop to zero or below without the hero dying.
        if (Inventory.currentLife > 0 || Cheats.Instance.testRun) return;
        // A duel is lost only when the hero has finished falling.
        if (!IsDuel) Game.currentLevel?.FailLevel();
        Die();
    }

    static void ShowDamage(double damagePoints, HitType hitType) => DamageText.ShowOnHero(damagePoints, hitType);
}
