using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// What the power formulas multiply together. Unless it says otherwise, a bonus is a fraction that they use as 1 + bonus.
partial class UpgradableObject
{
    static readonly ElementIds ElementSkillIds = new("Bonus"), ArenaElementRuleIds = new("_items");

    /// <summary>How much the second element weighs beside the first. Reading adds what the item's perks give.</summary>
    public double SecondaryElementRatio
    {
        get => field + GetBonusForSkill("secondaryElementRatio") / 100;
        set;
    }

    /// <summary>The skill's value as this item sees it; 1 for a skill that does not exist.</summary>
    public double GetBonusForSkill(string skillName) => Inventory.allSkills.GetValueOrDefault(skillName)?.valueForItem(this) ?? 1;

    public double GetBonusForArtefact(string artefactName) => Inventory.GetCurrentValueForArtefact(artefactName) / 100;

    public double GetDoubleElementArtefactBonus() => secondaryElement == ElementType.None ? 0 : GetBonusForArtefact("polichrome_artefact");

    /// <summary>In percent.</summary>
    public double GetGuildBonus() => Guilds.GetCurrentGuildBonus(type);

    public double GetBonusForElementSkill(ElementType element) =>
        element == ElementType.None ? 0 : SkillValue(ElementSkillIds[element]) / 100;

    /// <summary>For sharing an element with the boss of the bounty.</summary>
    public double GetBonusForBountyElement()
    {
        if (!IsBounty || Hunts.challengeModeOn || itemElement == ElementType.Common) return 0;
        if (Game.currentLevel?.boss is not { } boss) return 0;

        double bonus = IsElementSynergic(boss.monsterElement) ? Game.bountyElementBonus : 0;
        return IsSecondaryElementSynergic(boss.monsterElement) ? bonus + Game.bountyElementBonus * SecondaryElementRatio : bonus;
    }

    /// <summary>For having the element that the tournament favours.</summary>
    public double GetBonusForArenaElement()
    {
        if (!IsInArena) return 0;
        if (ArenaFavours(itemElement)) return Game.arenaElementBonus;
        return secondaryElement != ElementType.None && ArenaFavours(secondaryElement) ? Game.arenaElementBonus * SecondaryElementRatio : 0;
    }

    /// <summary>For being worn together with two items of the same element.</summary>
    public double GetSetBonus()
    {
        if (!IsObjectCurrent() || !Inventory.IsSetEquipped()) return 0;
        var bonus = (Inventory.allSkills.GetValueOrDefault("setBonus")?.valueForItem(this) ?? 0) / 100;
        if (tier >= 4) bonus += 0.2f;
        if (tier >= 5) bonus += 0.3f;
        return bonus + GetBonusForArtefact("set_bonus");
    }

    static bool ArenaFavours(ElementType element) => RuleActive(ArenaElementRuleIds[element]);
}
