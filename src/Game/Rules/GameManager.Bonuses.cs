namespace Vorniks;

// What the formulas of all chapters are made of. Whatever the player lacks counts 0.
partial class GameManager
{
    /// <summary>In percent.</summary>
    internal static double TimedBonus(BonusType type) =>
        BonusManager.Instance.IsTimedBonusActive(type) ? BonusManager.Instance.timedBonusValues[type] : 0;

    static double SkillValue(string id) => InventoryManager.Instance.allSkills.GetValueOrDefault(id)?.value ?? 0;

    static double ArtefactValue(string id) => InventoryManager.Instance.ArtefactValue(id);

    static bool HasNode(string name) => EvolutionSkillTreeManager.Instance.IsInEffect(name);

    static double NodeValue(string name) => EvolutionSkillTreeManager.Instance.ValueOf(name);

    static bool RuleActive(string id) => MultiplayerManager.Instance.IsRuleActive(id);

    static double Factor(double percent) => 1 + percent / 100;
}
