using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// The bonuses that the power formulas multiply. Unless stated otherwise, a bonus is a fraction that is used as 1 + bonus.
partial class UpgradableObject
{
    static readonly ElementIds ElementSkillIds = new("Bonus"), ArenaElementRuleIds = new("_items");

    /// <summary>How much the second element counts compared with the first. The getter adds the bonus from the item's perks.</summary>
    public double SecondaryElementRatio
    {
        get => field + GetBonusForSkill("secondaryElementRatio") / 100;
        set;
    }

    /// <summary>The skill's value for this item; 1 for a skill that does not exist.</summary>
    public double GetBonusForSkill(string skillName) => Inventory.allSkills.GetValueOrDefault(skillName)?.valueForItem(this) ?? 1;

    public double GetBonusForArtefact(string artefactName) => Inventory.GetCurrentValueForArtefact(artefactName) / 100;

    public double GetDoubleElementArtefactBonus() => secondaryElement == ElementType.None ? 0 : GetBonusForArtefact("polichrome_artefact");

    /// <summary>In percent.</summary>
    public double GetGuildBonus() => Guilds.GetCurrentGuildBonus(type);

    public double GetBonusForElementSkill(ElementType element) =>
        element == ElementType.None ? 0 : SkillValue(ElementSkillIds[element]) / 100;

    /// <summary>The bonus for having the same element as the boss of the bounty.</summary>
    public double GetBonusForBountyElement()
    {
        if (!IsBounty || Hunts.challengeModeOn || itemElement == ElementType.Common) return 0;
        if (Game.currentLevel?.boss is not { } boss) return 0;

        double bonus = IsElementSynergic(boss.monsterElement) ? Game.bountyElementBonus : 0;
        return IsSecondaryElementSynergic(boss.monsterElement) ? bonus + Game.bountyElementBonus * SecondaryElementRatio : bonus;
    }

    /// <summary>The bonus for having the element that the tournament favours.</summary>
    public double GetBonusForArenaElement()
    {
        if (!IsInArena) return 0;
        if (ArenaFavours(itemElement)) return Game.arenaElementBonus;
        return secondaryElement != ElementType.None && ArenaFavours(secondaryElement) ? Game.arenaElementBonus * SecondaryElementRatio : 0;
    }

    /// <summary>The bonus for being worn together with two items of the same element.</summary>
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
