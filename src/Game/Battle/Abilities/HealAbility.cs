namespace Vorniks;

/// <summary>Gives all life back, whatever its points.</summary>
public sealed class HealAbility() : Ability("Heal")
{
    /// <summary>In percent. A scratch does not show in the bar.</summary>
    const double LooksFull = 95;

    public double HealPoints { get; set; }

    // With the next try and the next bounty all life comes back by itself.
    public override bool IsNeeded => InventoryManager.Instance.GetHeroHealthRatio() < LooksFull
        && GameManager.Instance is { hero.heroUpdateBlocked: false, currentLevel: not { levelObjectiveFulfilled: true } };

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
