namespace Vorniks;

/// <summary>What the formulas of a fight are made of. Whatever the player lacks, and every rule that is not in force, counts 0.</summary>
public static class Modifiers
{
    public static double SkillValue(string id) => InventoryManager.Instance.allSkills.GetValueOrDefault(id)?.value ?? 0;

    public static double ArtefactValue(string id) => InventoryManager.Instance.ArtefactValue(id);

    /// <summary>Of an evolution tree.</summary>
    public static bool HasNode(string name) => EvolutionSkillTreeManager.Instance.IsInEffect(name);

    public static double NodeValue(string name) => EvolutionSkillTreeManager.Instance.ValueOf(name);

    /// <summary>A rule of the arena.</summary>
    public static bool RuleActive(string id) => MultiplayerManager.Instance.IsRuleActive(id);

    public static bool HuntRuleActive(string id) => ChallengeManager.Instance.IsChallengeRuleActive(id);

    public static double HuntValue(string id) => HuntRuleActive(id) ? ChallengeManager.Instance.GetValueForRule(id) : 0;

    public static double GuildBonus(string name) => Math.Max(GuildManager.Instance.GetCurrentGuildEvolutionBonus(name), 0);

    /// <summary>In percent.</summary>
    public static double TimedBonus(BonusType type) =>
        BonusManager.Instance.IsTimedBonusActive(type) ? BonusManager.Instance.timedBonusValues.GetValueOrDefault(type) : 0;

    public static double Factor(double percent) => 1 + percent / 100;

    /// <summary>True in so many of a hundred cases.</summary>
    public static bool Rolls(double percent) => percent > 0 && percent > CommonUtils.GetRandomChance();
}
