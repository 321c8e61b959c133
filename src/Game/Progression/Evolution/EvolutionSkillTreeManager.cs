namespace Vorniks;

/// <summary>The three evolution trees and the switches of auto-play. It loads no nodes yet.</summary>
public sealed class EvolutionSkillTreeManager : Manager<EvolutionSkillTreeManager>
{
    public readonly Dictionary<string, SkillTreeItem> allSkills = [];

    public bool autoPlayOn, autoPlayEquipPowerGemOn, autoPlayEquipSpecialGemOn, autoPlayUpgradePowerGemOn, autoPlayUpgradeSpecialGemOn;
    public bool autoPlaySkillPointTapOn, autoPlaySkillPointLifeOn, autoPlaySkillPointMinionOn;
    public bool autoPlayHealOn, autoPlayShieldOn, autoPlayOverdriveOn, autoPlayFocusOn, autoPlayRageOn, autoPlayNukeOn;

    /// <summary>Whether auto-play may upgrade items of each tier, from tier 1 on.</summary>
    public readonly bool[] autoPlayTierOn = new bool[GameManager.Instance.maxTier];

    public SkillTreeItem? GetSkill(string name) => allSkills.GetValueOrDefault(name);

    public bool IsInEffect(string name) => GetSkill(name)?.IsUnlocked() == true;

    /// <summary>0 for a node that is not in effect.</summary>
    public double ValueOf(string name) => GetSkill(name)?.GetCurrentValue() ?? 0;

    /// <summary>For each hour away.</summary>
    public int GetEnergyLoginBonus() => 1;

    /// <summary>For each hour away.</summary>
    public int GetShardsLoginBonus() => 1;

    public bool IsBerserkModeOn() => IsInEffect("Berserk") && InventoryManager.Instance is var inventory
        && (inventory.getExtraCCAbility().IsActive || inventory.getExtraDPTAbility().IsActive || inventory.getAutoFireAbility().IsActive);

    public void Initialize() { }

    public void ResetAllTrees()
    {
        foreach (var node in allSkills.Values) (node.unlocked, node.allocatedPoints, node.isDisabled) = (false, 0, false);
    }
}
