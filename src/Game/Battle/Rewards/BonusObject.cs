namespace Vorniks;

/// <summary>One reward, whoever grants it. One that lies on the battlefield has a view and collects itself after three seconds.</summary>
public sealed class BonusObject : VKGameEntity, VKGraphicalObjectDelegate
{
    public const string SpawnAnimation = "spawn_animation", CollectAnimation = "collect_animation";
    const float SecondsOnGround = 3;

    public BonusType bonusType;

    /// <summary>A count, a value or levels of an item; minutes for the gold boosts and for auto-tap.</summary>
    public double bonusNumber;

    /// <summary>Minutes, for the timed percentages.</summary>
    public double bonusDuration;

    /// <summary>Of the item, gem, portrait or offering; empty for the other kinds.</summary>
    public string inventoryItemId = "";

    /// <summary>Applied by its owner: it neither collects itself nor takes a tap.</summary>
    public bool isStaticBonus;

    /// <summary>Luck has doubled the amount.</summary>
    public bool isDoubleBonus;

    public bool isCollected, collecting, spawnFinished;
    public float collectTimer;

    /// <summary>Gold that only the battlefield knows of: once picked up, it stands for another heap.</summary>
    internal bool isReused;

    /// <summary>A reward without a view, for its owner to apply.</summary>
    public static BonusObject Spawn(BonusType type, int amount) => new() { bonusType = type, bonusNumber = amount, isStaticBonus = true };

    /// <summary>The same reward, not yet collected and without a view.</summary>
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

    /// <summary>Starts the flight at whose end the reward is applied. One that has not landed yet stays.</summary>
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
