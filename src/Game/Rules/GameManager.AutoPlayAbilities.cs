using static Vorniks.Modifiers;

namespace Vorniks;

// Auto-play defends against a blow that would kill, and spends the more on a monster the longer it would last.
partial class GameManager
{
    /// <summary>Every frame of a running level.</summary>
    public void AutoPlayActivateAbilities()
    {
        if (!MayAutoPlay || RuleActive("abilities_off") || !HasNode("Wizard")) return;
        if (currentLevel?.GetCurrentMonster() is not { IsDead: false } monster) return;

        DefendAgainst(monster.damagePerHit);
        if (GameplayScene.Instance.nukeAnimation.Object.Active || monster.IsInitializing) return;
        if (AttackFor(monster.healthPoints / hero.EstimateDPS(EstimatedTapsPerSecond)) is { } attack) attack.IsActive = true;
    }

    static void DefendAgainst(double blow)
    {
        var inventory = InventoryManager.Instance;
        var (heal, shield) = (inventory.getHealAbility(), inventory.getShieldAbility());
        if (blow <= inventory.currentLife || heal.IsActive || shield.IsActive) return;

        var healingHelps = inventory.GetHeroHealthRatio() < 100 && blow < inventory.totalLife;
        if (Switches.autoPlayHealOn && heal.IsUsable && healingHelps) heal.IsActive = true;
        else if (Switches.autoPlayShieldOn && shield.IsUsable) shield.IsActive = true;
    }

    static Ability? AttackFor(double secondsToKill)
    {
        var inventory = InventoryManager.Instance;
        return Ready(inventory.getAutoFireAbility(), Switches.autoPlayOverdriveOn && secondsToKill > 0.5)
            ?? Ready(inventory.getExtraCCAbility(), Switches.autoPlayFocusOn && secondsToKill > 1)
            ?? Ready(inventory.getExtraDPTAbility(), Switches.autoPlayRageOn && secondsToKill > 2)
            ?? Ready(inventory.getNukeAbility(), Switches.autoPlayNukeOn && secondsToKill > 5);

        static Ability? Ready(Ability ability, bool isWanted) => isWanted && ability.IsUsable && !ability.IsActive ? ability : null;
    }
}
