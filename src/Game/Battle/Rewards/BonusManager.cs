namespace Vorniks;

/// <summary>Rolls and hands out rewards, whoever grants them: the battle, a chest, the store, a mission, a link.</summary>
public sealed partial class BonusManager : Manager<BonusManager>
{
    public void Update(float deltaTime)
    {
        UpdateFreeChestTimers();
        UpdateTimedBonuses();
    }

    /// <summary>Applies a reward as it comes: whoever takes one from outside the game checks it first.</summary>
    /// <param name="onlyIfLocked">Refuses equipment or an artefact that the player owns, instead of raising its level.</param>
    /// <param name="cleanupObject">Also takes it off the battlefield.</param>
    /// <returns>False when the player did not get it. Kinds that give nothing by design count as delivered.</returns>
    public bool Collect(BonusObject bonusObject, bool onlyIfLocked, bool cleanupObject)
    {
        // First, so that a listener of the grant that fails, or that sweeps the battlefield, cannot have it granted again.
        bonusObject.isCollected = true;
        if (cleanupObject) CleanupBonus(bonusObject);
        return Grant(bonusObject, onlyIfLocked);
    }
}
