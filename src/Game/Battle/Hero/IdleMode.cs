using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>With the node "Thorns", the hero is idle once the player has stopped tapping, and then strikes back at every blow.</summary>
public sealed class IdleMode : Manager<IdleMode>
{
    /// <summary>Seconds without a tap after which the hero is idle.</summary>
    public const float idleModeThreshold = 20;

    /// <summary>Blows taken since the hero became idle.</summary>
    public int mitosisCounter;

    float idleModeAccum;

    public bool Active => idleModeAccum > idleModeThreshold;

    /// <summary>How near the hero is to being idle, from 0 to 1.</summary>
    public float Status => Math.Min(idleModeAccum / idleModeThreshold, 1);

    static Thorns? ThornsGraphics => Shared.Find<GameplayScene>()?.thorns;

    public void Update(float dt)
    {
        var hasThorns = HasNode("Thorns");
        idleModeAccum = hasThorns ? idleModeAccum + dt : 0;
        ThornsGraphics?.Object.Active = hasThorns;
    }

    public void OnIdleModeBreakingAction() => (idleModeAccum, mitosisCounter) = (0, 0);

    /// <summary>Called for every blow that reaches the hero or his shield, but not for blows that miss or are dodged.</summary>
    public void OnHeroHit()
    {
        if (!Active || !HasNode("Thorns") || Game.currentLevel?.GetCurrentMonster() is not { } monster) return;
        monster.Hit(NodeValue("Thorns") / 100 * Game.hero.CalculateDamage(autoAttack: false), HitType.Thorns);
        ThornsGraphics?.OnThornsDamage();
        if (NodeStrikes("Neurotoxin")) monster.Stun(1);
        if (NodeStrikes("Venom")) monster.Poison();
        if (HasNode("Mitosis")) mitosisCounter++;
        if (NodeStrikes("Endurance")) Inventory.getHealAbility().HalveRemainingCooldown();
    }

    /// <summary>The bonus to the hero's total life, in percent.</summary>
    public double GetMitosisIncrease() => Active ? Math.Min(NodeValue("Mitosis") * mitosisCounter, GetMaxMitosisIncrease()) : 0;

    public double GetMaxMitosisIncrease() => 400;

    static bool NodeStrikes(string node) => HasNode(node) && NodeValue(node) >= CommonUtils.GetRandomChance();
}
