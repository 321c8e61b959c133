namespace Vorniks;

// Permanent boosts. The formulas of the equipment decide how much each of them is worth.
partial class InventoryManager
{
    const string DamageBoostChanged = "damageBoostChanged", LifeBoostChanged = "lifeBoostChanged";

    public bool LifeBoost2xActive, LifeBoost4xActive, LifeBoost8xActive, DamageBoost4xActive, DamageBoost8xActive;
    public bool PremiumDamageBoostActive, PremiumDamageBoostActive2, PremiumDamageBoostActive3, PremiumDamageBoostActive4;

    /// <summary>How many times both damage and life are doubled.</summary>
    public int doublePowerCount
    {
        get;
        set
        {
            Change(out field, value, DamageBoostChanged);
            NotificationCenter.PostNotification(LifeBoostChanged);
        }
    }

    public int doubleDamageCount { get; set => Change(out field, value, DamageBoostChanged); }
    public int doubleLifeCount { get; set => Change(out field, value, LifeBoostChanged); }

    public void ActivateLifeBoost2x() => Change(out LifeBoost2xActive, true, LifeBoostChanged);
    public void ActivateLifeBoost4x() => Change(out LifeBoost4xActive, true, LifeBoostChanged);
    public void ActivateLifeBoost8x() => Change(out LifeBoost8xActive, true, LifeBoostChanged);
    public void ActivateDamageBoost4x() => Change(out DamageBoost4xActive, true, DamageBoostChanged);
    public void ActivateDamageBoost8x() => Change(out DamageBoost8xActive, true, DamageBoostChanged);
    public void ActivatePremiumDamageBoost() => Change(out PremiumDamageBoostActive, true, DamageBoostChanged);
    public void ActivatePremiumDamageBoost2() => Change(out PremiumDamageBoostActive2, true, DamageBoostChanged);
    public void ActivatePremiumDamageBoost3() => Change(out PremiumDamageBoostActive3, true, DamageBoostChanged);
    public void ActivatePremiumDamageBoost4() => Change(out PremiumDamageBoostActive4, true, DamageBoostChanged);

    static void Change<T>(out T boost, T value, string notification)
    {
        boost = value;
        NotificationCenter.PostNotification(notification);
    }
}
