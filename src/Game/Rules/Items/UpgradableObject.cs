namespace Vorniks;

/// <summary>What weapons, armours and minions share: a level bought with gold, perks, a blessing and three gem sockets.</summary>
public abstract partial class UpgradableObject : InventoryObject
{
    /// <summary>Scales the item's power and its price alike.</summary>
    public double multiplier = 1;

    long? cachedAtVersion;
    double cachedUpgradeCost;

    /// <summary>Whether price and power are up to date.</summary>
    public bool valueCached
    {
        get => cachedAtVersion == Inventory.ItemValuesVersion;
        set => cachedAtVersion = value ? Inventory.ItemValuesVersion : null;
    }

    /// <summary>Whether the player owns the item.</summary>
    public override bool IsUnlocked => isUnlocked || IsGrantedByCheat;

    /// <summary>Gold for the next level; negative when there is none.</summary>
    public double upgradeCost
    {
        get
        {
            if (!valueCached) RecalculateCachedValues();
            return cachedUpgradeCost;
        }
    }

    bool IsGrantedByCheat => Cheats.Instance.unlockEasterGear && IsAlwaysUnlocked();

    public bool IsAlwaysUnlocked() => ItemId is "Easter Armor 2019" or "Easter Weapon 2019" or "Easter Minion 2019";

    /// <summary>Whether the item's tier may be worn.</summary>
    public bool IsTierUnlocked() => Hunts.challengeModeOn || IsTierEarned();

    /// <summary>The same, but for a boss hunt, which admits every tier.</summary>
    public bool IsTierEarned() => IsGrantedByCheat || Inventory.IsTierUnlockedForItemType(tier, type);

    /// <summary>What it does in a second, with the gems that it has: a slow minion hits as hard as a fast one, and achieves less.</summary>
    public double Strength => GetCurrentPowerValue() / SecondsPerBlow;

    protected virtual double SecondsPerBlow => 1;

    /// <summary>Overrides call this first, and set <see cref="valueCached"/> once their own values stand.</summary>
    public virtual void RecalculateCachedValues() => cachedUpgradeCost = IsUpgradable() ? GetUpgradeCostForLevel(storedLevel) : -1;

    public abstract double GetValueForLevel(int level);
    public abstract double GetCurrentPowerValue();
    public abstract double GetCurrentPowerValueNoGems();
    public abstract double GetCurrentUpgradeValue();
    public abstract double GetPowerValueForArenaReference(bool includeSkillPoints);
    public abstract double GetPowerValueForBossChallengeReference();

    public virtual void Equip()
    {
        if (!IsUnlocked) return;
        Inventory.SetCurrentObject(this);
        NotificationCenter.PostNotification("objectEquipped", this);
    }

    /// <summary>The first find makes the item the player's; each further one is a free level.</summary>
    public override void Collect()
    {
        if (!IsUnlocked)
        {
            isUnlocked = true;
            NotificationCenter.PostNotification("objectUnlocked", this);
        }
        else if (HasLevelsLeft)
        {
            duplicates++;
            NotificationCenter.PostNotification("duplicateCollected", this);
            Upgrade(silent: false);
        }
    }

    public override void ResetObjectStatus()
    {
        base.ResetObjectStatus();
        ResetObjectLevelAndGems();
        isLegendary = false;
    }

    /// <summary>Gems still in the sockets are lost: return them to their stacks first.</summary>
    public void ResetObjectLevelAndGems()
    {
        Array.Clear(gems);
        Array.Clear(gemsNormalMode);
        Array.Clear(gemsChallengeMode);
        currentLevel = 1;
    }
}
