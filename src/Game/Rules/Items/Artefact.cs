namespace Vorniks;

/// <summary>A permanent bonus that grows with the artefact's level. Level 0 means not found yet.</summary>
public sealed class Artefact : InventoryObject
{
    const string SkipLevels = "skip_levels_artefact", LessArenaMonsters = "less_monster_arena_artefact";

    /// <summary>An elemental artefact does nothing during a boss hunt.</summary>
    public bool isElementalArtefact;

    public string shortDescription = "", longDescription = "";

    /// <summary>1 hides the artefact from the list until the player owns it.</summary>
    public int obsolete;

    /// <summary>
    /// Always 0, because every further copy raises the level at once. A higher number would allow upgrades without enough energy.
    /// </summary>
    public int duplicates;

    public Artefact() => type = ItemType.Artefact;

    public int currentLevel { get; set => field = Math.Min(value, maxLevel); }
    public int maxLevel => Game.numberOfLevelsForItems[tier - 1];
    public bool IsAtMaxLevel => currentLevel >= maxLevel;

    public double initialValue { get => WithVipBonus(field); set; }
    public double incrementValue { get => WithVipBonus(field); set; }

    public double CurrentValue => ValueAt(currentLevel);

    /// <summary>The energy for the next level; 0 before the artefact is found, -1 at its highest level.</summary>
    public double UpgradeEnergyCost => currentLevel == 0 ? 0 : UpgradeEnergyCostAt(currentLevel);

    public override bool IsUnlocked
    {
        get
        {
            if (currentLevel == 0 && ItemId == LessArenaMonsters && Cheats.Instance.unlockEasterGear) currentLevel = 1;
            return currentLevel > 0;
        }
    }

    static ReadOnlySpan<double> MinusPlusValues => [-1, 20, -2, -3, 40, -4, 60, -5, -6, 80, -10, 100];

    public double UpgradeEnergyCostAt(int level) =>
        level >= maxLevel ? -1 : Game.artefactEnergyCostInitial[tier - 1] + Game.artefactEnergyCostIncrement[tier - 1] * (level - 1);

    public double ValueAt(int level) => level switch
    {
        < 1 => 0,
        _ when ItemId == "minus_plus_dmg_artefact" => MinusPlusValues[Math.Min(level, MinusPlusValues.Length) - 1],
        _ => initialValue + incrementValue * (level - 1),
    };

    public bool IsArtefactEffectInPercent() => ItemId is not (SkipLevels or LessArenaMonsters);

    public bool IsUpgradePossible() =>
        IsUnlocked && !IsAtMaxLevel && (Inventory.TotalEnergy >= UpgradeEnergyCost || duplicates > 0);

    public void Upgrade()
    {
        if (!IsUpgradePossible()) return;
        Inventory.TotalEnergy -= UpgradeEnergyCost;
        currentLevel++;
        Sound.PlayLevelUpSound();
        NotificationCenter.PostNotification("artefactUpgraded", this);
    }

    /// <summary>Every copy that is found raises the artefact by one level.</summary>
    public override void Collect()
    {
        currentLevel++;
        NotificationCenter.PostNotification("artefactUpgraded", this);
        if (currentLevel == 1) NotificationCenter.PostNotification("objectUnlocked", this);
    }

    public override void ResetObjectStatus()
    {
        base.ResetObjectStatus();
        currentLevel = 0;
    }

    double WithVipBonus(double value) =>
        ItemId == SkipLevels ? value + Math.Truncate(Vip.VipBonusValue(BonusType.SkipLevelsBoost) * value / 100) : value;
}
