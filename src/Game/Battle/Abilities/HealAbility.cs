using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>Gives all life back, whatever its points.</summary>
public sealed class HealAbility() : Ability("Heal")
{
    /// <summary>In percent. A scratch does not show in the bar.</summary>
    const double LooksFull = 95;

    public double HealPoints { get; set; }

    // With the next try and the next bounty all life comes back by itself.
    public override bool IsNeeded =>
        GameManager.Instance is { hero.heroUpdateBlocked: false, currentLevel: not { levelObjectiveFulfilled: true } }
        && (InventoryManager.Instance.GetHeroHealthRatio() < LooksFull || SavesFromNextBlow || HasNode("Short fuse"));

    /// <summary>It kills now, and would not kill one with all his life.</summary>
    static bool SavesFromNextBlow => GameManager.Instance.currentLevel?.GetCurrentMonster()?.damagePerHit is { } blow
        && blow > InventoryManager.Instance.currentLife && blow < InventoryManager.Instance.totalLife;

    public override void Update(float delta)
    {
        if (IsActive)
        {
            GameManager.Instance.hero.Heal();
            IsActive = false;
        }
        base.Update(delta);
    }
}
