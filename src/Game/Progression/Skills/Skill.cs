using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>
/// A named number that the formulas read, such as "critChance". It combines what the skill-point tree, the perks of items and the blessings
/// give, and is calculated again at every read.
/// </summary>
public sealed class Skill : InventoryObject
{
    /// <summary>
    /// True if the skill is a factor, which each source raises by a fraction. Otherwise, the skill is the sum of its sources.
    /// </summary>
    public bool isSkillMultiplying;

    /// <summary>True for the three skills that grow with every point in their branch.</summary>
    public bool isSkillBonusValue;

    /// <summary>True if an item's perk for this skill counts only while the item is worn.</summary>
    public bool isSkillLocal;

    public bool isSkillAbility;

    /// <summary>Locale keys of the texts in the skill tree (skill...) and on an item (perk...).</summary>
    public string skillName = "", skillDescription = "", perkName = "", perkDescription = "";

    public readonly List<UpgradableObject> itemsWithSkill = [];
    public readonly List<SkillTreeEntry> skillTreeEntries = [];
    public readonly List<Blessing> blessingsWithSkill = [];

    /// <summary>False in the arena and in boss hunts, where the three skills that grow with every point have no effect.</summary>
    public static bool ArePointsInForce => !IsInArena && !Hunts.challengeModeOn;

    /// <summary>The skill's value with the items that the player wears now.</summary>
    public double value => isSkillBonusValue ? BonusFromPoints() : Gather(seenBy: null);

    /// <summary>The skill's value while it has no source.</summary>
    public double NeutralValue => isSkillMultiplying ? 1 : 0;

    /// <summary>
    /// The skill's value if this item were worn. If <see cref="isSkillBonusValue"/> is set, the result is a factor, such as 1.2.
    /// </summary>
    public double valueForItem(UpgradableObject item) => isSkillBonusValue ? value + 1 : Gather(item);

    /// <summary>
    /// The part of the value that comes from the skill tree. If <see cref="isSkillBonusValue"/> is set, the result is a factor, such as
    /// 1.2.
    /// </summary>
    public double valueInSkillTree()
    {
        if (isSkillBonusValue) return value + 1;
        var total = NeutralValue;
        foreach (var entry in skillTreeEntries)
            if (entry.IsUnlocked) total = Raise(total, entry.value);
        return total;
    }

    /// <summary>Adds one more source to a total.</summary>
    public double Raise(double total, double amount) => isSkillMultiplying ? total * (1 + amount) : total + amount;

    public bool IsSkillUnlockedInTree() => skillTreeEntries.Exists(entry => entry.IsUnlocked);

    public SkillType GetSkillType() => skillTreeEntries is [var first, ..] ? first.skillType : SkillType.Attack;

    /// <summary>
    /// How many more points it takes to unlock the skill in the tree. 0 or less if the skill is unlocked, or not in the tree.
    /// </summary>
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
