namespace Vorniks;

/// <summary>The base of weapons, armours and minions. They have perks, a blessing, gem sockets, and a level that costs gold.</summary>
public abstract partial class UpgradableObject : InventoryObject
{
    /// <summary>Both the item's power and its price are multiplied by this.</summary>
    public double multiplier = 1;

    long? cachedAtVersion;
    double cachedUpgradeCost;

    /// <summary>Whether the cached price and power are up to date.</summary>
    public bool valueCached
    {
        get => cachedAtVersion == Inventory.ItemValuesVersion;
        set => cachedAtVersion = value ? Inventory.ItemValuesVersion : null;
    }

    /// <summary>Whether the player owns the item.</summary>
    public override bool IsUnlocked => isUnlocked || IsGrantedByCheat;

    /// <summary>The gold for the next level; negative if there is none.</summary>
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

    /// <summary>Whether the item's tier may be worn outside a boss hunt, which allows every tier.</summary>
    public bool IsTierEarned() => IsGrantedByCheat || Inventory.IsTierUnlockedForItemType(tier, type);

    /// <summary>The power per second, including gems: a slow minion may hit as hard as a fast one, and still achieve less.</summary>
    public double Strength => GetCurrentPowerValue() / SecondsPerBlow;

    protected virtual double SecondsPerBlow => 1;

    /// <summary>Overrides call this first, and set <see cref="valueCached"/> once their own values are up to date.</summary>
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

    /// <summary>The first copy makes the item the player's; every further one is a free level.</summary>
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
