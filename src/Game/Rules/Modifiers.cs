namespace Vorniks;

/// <summary>The values that the battle formulas use. Whatever the player lacks, and every rule that is not in force, counts as 0.</summary>
public static class Modifiers
{
    public static double SkillValue(string id) => Inventory.allSkills.GetValueOrDefault(id)?.value ?? 0;

    public static double ArtefactValue(string id) => Inventory.ArtefactValue(id);

    /// <summary>Whether the player has this node of an evolution tree, and it is in effect.</summary>
    public static bool HasNode(string name) => Trees.IsInEffect(name);

    public static double NodeValue(string name) => Trees.ValueOf(name);

    /// <summary>Whether this arena rule is in force.</summary>
    public static bool RuleActive(string id) => Arena.IsRuleActive(id);

    public static bool HuntRuleActive(string id) => Hunts.IsChallengeRuleActive(id);

    public static double HuntValue(string id) => HuntRuleActive(id) ? Hunts.GetValueForRule(id) : 0;

    public static double GuildBonus(string name) => Math.Max(Guilds.GetCurrentGuildEvolutionBonus(name), 0);

    /// <summary>In percent.</summary>
    public static double TimedBonus(BonusType type) =>
        Bonuses.IsTimedBonusActive(type) ? Bonuses.timedBonusValues.GetValueOrDefault(type) : 0;

    public static double Factor(double percent) => 1 + percent / 100;

    /// <summary>Rolls the dice: true with this probability.</summary>
    public static bool Rolls(double percent) => percent > 0 && percent > CommonUtils.GetRandomChance();
}
