using static Vorniks.Modifiers;

namespace Vorniks;

// Auto-play defends the hero against a blow that would kill him, and uses stronger attacks the longer a monster would last.
partial class GameManager
{
    /// <summary>True from the launch of a nuke until its cloud has cleared. Auto-play starts no attack meanwhile.</summary>
    public bool IsNukeStriking { get; set; }

    /// <summary>Called every frame while a level runs.</summary>
    public void AutoPlayActivateAbilities()
    {
        if (!MayAutoPlay || RuleActive("abilities_off") || !HasNode("Wizard")) return;
        if (currentLevel?.GetCurrentMonster() is not { IsDead: false } monster) return;

        DefendAgainst(monster.damagePerHit);
        if (IsNukeStriking || monster.IsInitializing) return;
        if (AttackFor(monster.healthPoints / hero.EstimateDPS(EstimatedTapsPerSecond)) is { } attack) attack.IsActive = true;
    }

    static void DefendAgainst(double blow)
    {
        var (heal, shield) = (Inventory.getHealAbility(), Inventory.getShieldAbility());
        if (blow <= Inventory.currentLife || heal.IsActive || shield.IsActive) return;

        var healingHelps = Inventory.GetHeroHealthRatio() < 100 && blow < Inventory.totalLife;
        if (Trees.autoPlayHealOn && heal.IsUsable && healingHelps) heal.IsActive = true;
        else if (Trees.autoPlayShieldOn && shield.IsUsable) shield.IsActive = true;
    }

    static Ability? AttackFor(double secondsToKill)
    {
        return Ready(Inventory.getAutoFireAbility(), Trees.autoPlayOverdriveOn && secondsToKill > 0.5)
            ?? Ready(Inventory.getExtraCCAbility(), Trees.autoPlayFocusOn && secondsToKill > 1)
            ?? Ready(Inventory.getExtraDPTAbility(), Trees.autoPlayRageOn && secondsToKill > 2)
            ?? Ready(Inventory.getNukeAbility(), Trees.autoPlayNukeOn && secondsToKill > 5);

        static Ability? Ready(Ability ability, bool isWanted) => isWanted && ability.IsUsable && !ability.IsActive ? ability : null;
    }
}
