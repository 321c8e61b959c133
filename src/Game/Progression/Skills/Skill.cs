using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>
/// A named number that the formulas read, such as "critChance". It joins what the skill-point tree, the perks of items and the
/// blessings give, and is worked out anew at every read.
/// </summary>
public sealed class Skill : InventoryObject
{
    /// <summary>The skill is a factor and its sources are fractions; otherwise it is their sum.</summary>
    public bool isSkillMultiplying;

    /// <summary>One of the three skills that grow with every point in their branch.</summary>
    public bool isSkillBonusValue;

    /// <summary>An item's perk counts only while that item is worn.</summary>
    public bool isSkillLocal;

    public bool isSkillAbility;

    /// <summary>Locale keys: of the texts shown in the tree, and of those shown on an item.</summary>
    public string skillName = "", skillDescription = "", perkName = "", perkDescription = "";

    public readonly List<UpgradableObject> itemsWithSkill = [];
    public readonly List<SkillTreeEntry> skillTreeEntries = [];
    public readonly List<Blessing> blessingsWithSkill = [];

    /// <summary>Whether the three skills that grow with every point are in force.</summary>
    public static bool ArePointsInForce => !IsInArena && !Hunts.challengeModeOn;

    /// <summary>The number for what the player wears now.</summary>
    public double value => isSkillBonusValue ? BonusFromPoints() : Gather(seenBy: null);

    /// <summary>What the skill is worth while nothing feeds it.</summary>
    public double NeutralValue => isSkillMultiplying ? 1 : 0;

    /// <summary>The number as it would be with this item worn; a factor for a bonus skill.</summary>
    public double valueForItem(UpgradableObject item) => isSkillBonusValue ? value + 1 : Gather(item);

    /// <summary>The tree's share of the number; a factor for a bonus skill.</summary>
    public double valueInSkillTree()
    {
        if (isSkillBonusValue) return value + 1;
        var total = NeutralValue;
        foreach (var entry in skillTreeEntries)
            if (entry.IsUnlocked) total = Raise(total, entry.value);
        return total;
    }

    /// <summary>Counts one more source into a total.</summary>
    public double Raise(double total, double amount) => isSkillMultiplying ? total * (1 + amount) : total + amount;

    public bool IsSkillUnlockedInTree() => skillTreeEntries.Exists(entry => entry.IsUnlocked);

    public SkillType GetSkillType() => skillTreeEntries is [var first, ..] ? first.skillType : SkillType.Attack;

    /// <summary>The points missing to the skill's first entry: 0 or less once it is reached, -1 for a skill outside the tree.</summary>
    public int GetNumberOfPointsToUnlock() => skillTreeEntries is [var first, ..] ? first.PointsMissing : -1;

    public void giveSkillAsPerkFromItem(UpgradableObject item)
    {
        if (!itemsWithSkill.Contains(item)) itemsWithSkill.Add(item);
    }

    public void AddSkillEntryInTree(SkillTreeEntry entry) => skillTreeEntries.Add(entry);
    public void AddSkillAsBlessing(Blessing blessing) => blessingsWithSkill.Add(blessing);
    public void RemoveSkillAsBlessing(Blessing blessing) => blessingsWithSkill.Remove(blessing);

    double Gather(UpgradableObject? seenBy)
    {
        var total = valueInSkillTree();
        foreach (var item in itemsWithSkill)
        {
            if (isSkillLocal && !(seenBy == null ? item.IsObjectCurrent() : item == seenBy)) continue;
            var share = item.PerkValueForSkill(this);
            total = isSkillMultiplying ? total * share : total + share;
        }
        foreach (var blessing in blessingsWithSkill)
            if (blessing.AppliesToCurrentSetup(seenBy)) total = Raise(total, blessing.Value);
        return total;
    }

    double BonusFromPoints()
    {
        if (!ArePointsInForce) return 0;
        var points = Inventory.PointsFor(ItemId == nameof(SkillType.Defense) ? ItemType.Armor : ItemType.Weapon);
        return Growth.AtLevel(points + 1, initial: 1, Game.skillPointIncrease) - 1;
    }
}
