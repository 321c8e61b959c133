namespace Vorniks;

/// <summary>Rolls and hands out all rewards, whether they come from battles, chests, the store, missions or links.</summary>
public sealed partial class BonusManager : Manager<BonusManager>
{
    public void Update(float deltaTime)
    {
        UpdateFreeChestTimers();
        UpdateTimedBonuses();
    }

    /// <summary>Applies a reward without checking it. Callers must check rewards that come from outside the game.</summary>
    /// <param name="onlyIfLocked">True to refuse equipment or artefacts that the player owns, instead of raising their level.</param>
    /// <param name="cleanupObject">True to take the reward off the battlefield, too.</param>
    /// <returns>False if the player did not get the reward. Kinds that give nothing by design count as delivered.</returns>
    public bool Collect(BonusObject bonusObject, bool onlyIfLocked, bool cleanupObject)
    {
        // Set this first: if a listener fails or collects the whole battlefield, the reward must not be granted again.
        bonusObject.isCollected = true;
        if (cleanupObject) CleanupBonus(bonusObject);
        return Grant(bonusObject, onlyIfLocked);
    }
}
