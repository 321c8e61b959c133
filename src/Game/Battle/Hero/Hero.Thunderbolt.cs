using static Vorniks.Modifiers;

namespace Vorniks;

// With the node "Thunderbolt", the hero gets a free strike after a certain number of shots, and other nodes add side effects to it.
partial class Hero
{
    public const int baseThunderboltCharges = 100;
    public const double baseOnSteroidsDuration = 30, baseConcussiveBoltDuration = 1;

    public int thunderboltCounter;

    /// <summary>Seconds left during which the weapon's streak of hits survives a change of monsters.</summary>
    public double onSteroidsTimer;

    public int GetThunderboltCharges() => baseThunderboltCharges - (int)NodeValue("Lightning Storm");

    public double GetOnSteroidsDuration() => baseOnSteroidsDuration + (int)NodeValue("Performance Enhancers");

    public double GetConcussiveBoltDuration() =>
        HasNode("Improved Concussive") ? (int)NodeValue("Improved Concussive") : baseConcussiveBoltDuration;

    public double GetThunderboltValue() => HasNode("Thunderbolt") ? NodeValue("Thunderbolt") * CalculateCriticalDamage(false) / 100 : 0;

    public void HitWithThunderbolt()
    {
        var damage = GetThunderboltValue();
        CurrentMonster?.Hit(IsBossInvulnerable ? 0 : damage, HitType.Thunderbolt);
        Scene.PlayThunderboltEffect();
        TryActivateOnSteroids();
        TryActivateJoltIntoFocus();
        TryActivateConcusiveBolt();
        TryActivatePreparation();
    }

    // A full charge waits for a monster.
    void ChargeThunderbolt()
    {
        if (!HasNode("Thunderbolt") || ++thunderboltCounter < GetThunderboltCharges() || Target == null) return;
        HitWithThunderbolt();
        thunderboltCounter = 0;
    }

    void TryActivateOnSteroids()
    {
        if (onSteroidsTimer <= 0 && Rolls(NodeValue("On Steroids"))) onSteroidsTimer = GetOnSteroidsDuration();
    }

    static void TryActivateJoltIntoFocus()
    {
        if (Rolls(NodeValue("Jolt into Focus"))) Inventory.getExtraCCAbility().HalveRemainingCooldown();
    }

    void TryActivateConcusiveBolt()
    {
        if (Rolls(NodeValue("Concussive Bolt"))) CurrentMonster?.Stun(GetConcussiveBoltDuration());
    }

    static void TryActivatePreparation()
    {
        if (IdleMode.Instance.Active && Rolls(NodeValue("Preparation"))) Inventory.getShieldAbility().HalveRemainingCooldown();
    }
}
