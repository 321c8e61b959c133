namespace Vorniks;

/// <summary>Rolls and hands out rewards. It gives none yet.</summary>
public sealed partial class BonusManager : Manager<BonusManager>
{
    /// <summary>In percent.</summary>
    public readonly Dictionary<BonusType, double> timedBonusValues = [];

    public readonly Dictionary<BonusType, DateTime> timedBonusExpiryDates = [];
    public double bountyChestCreditsValue;

    /// <summary>Below 1 when the next piece of equipment is left to chance.</summary>
    public int forcedTierForNextObject;

    public ItemType forceObjectType;

    public TimeSpan freeChestWaitTime { get; set; }

    public bool IsTimedBonusActive(BonusType type) =>
        timedBonusExpiryDates.TryGetValue(type, out var expiry) && expiry > Clock.Now && !NetworkWatcher.Instance.IsTimeTampered();

    /// <summary>A tier that is already waiting stays.</summary>
    public void SetForcedTierForNextObject(int tier, ItemType type)
    {
        if (forcedTierForNextObject < 1) (forcedTierForNextObject, forceObjectType) = (tier, type);
    }

    public double GetGoldValueForChestType(BonusType type) => 0;

    /// <summary>False when the reward was not given.</summary>
    public bool Collect(BonusObject bonusObject, bool onlyIfLocked, bool cleanupObject) => false;

    public void Update(float deltaTime) { }
}
