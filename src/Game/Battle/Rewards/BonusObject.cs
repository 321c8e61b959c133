namespace Vorniks;

/// <summary>One reward, from any source. On the battlefield, it has a view and collects itself after three seconds.</summary>
public sealed class BonusObject : VKGameEntity, VKGraphicalObjectDelegate
{
    public const string SpawnAnimation = "spawn_animation", CollectAnimation = "collect_animation";
    const float SecondsOnGround = 3;

    public BonusType bonusType;

    /// <summary>Depending on the kind, a count, a value or an item's levels; minutes for the gold boosts and for auto-tap.</summary>
    public double bonusNumber;

    /// <summary>In minutes, for the kinds <see cref="BonusType.GoldBoostTimed"/> to <see cref="BonusType.MonsterGoldTimed"/>.</summary>
    public double bonusDuration;

    /// <summary>The id of the item, gem, portrait or offering; empty for other kinds.</summary>
    public string inventoryItemId = "";

    /// <summary>True if the reward's creator applies it: the reward then neither collects itself nor reacts to taps.</summary>
    public bool isStaticBonus;

    /// <summary>True if luck has doubled the amount.</summary>
    public bool isDoubleBonus;

    public bool isCollected, collecting, spawnFinished;
    public float collectTimer;

    /// <summary>True for gold that only the battlefield refers to: once it is picked up, the object is reused for another heap.</summary>
    internal bool isReused;

    /// <summary>Creates a reward without a view, which the caller applies.</summary>
    public static BonusObject Spawn(BonusType type, int amount) => new() { bonusType = type, bonusNumber = amount, isStaticBonus = true };

    /// <summary>Returns the same reward, not yet collected and without a view.</summary>
    public BonusObject Clone() => new()
    {
        bonusType = bonusType,
        bonusNumber = bonusNumber,
        bonusDuration = bonusDuration,
        inventoryItemId = inventoryItemId,
        isStaticBonus = isStaticBonus,
        collectTimer = SecondsOnGround,
    };

    public override void InitializeObject()
    {
        isCollected = isDoubleBonus = collecting = spawnFinished = false;
        collectTimer = SecondsOnGround;
    }

    public override void Update(float delta)
    {
        if (isStaticBonus || collecting) return;
        collectTimer -= delta;
        if (collectTimer <= 0) LaunchCollect();
    }

    /// <summary>Starts the reward's flight to its counter, where it is applied. Does nothing if the reward has not landed yet.</summary>
    public void LaunchCollect()
    {
        if (isStaticBonus || !spawnFinished || collecting) return;
        collecting = true;
        GraphicalObject?.PlayAnimation(CollectAnimation);
    }

    public void CompletedAnimation(string animationName)
    {
        if (animationName == SpawnAnimation) spawnFinished = true;
        if (animationName == CollectAnimation) Bonuses.PickUp(this);
    }

    public void EventTriggered(string eventName) =>
        throw new NotImplementedException($"A reward does not handle the event \"{eventName}\".");
}
