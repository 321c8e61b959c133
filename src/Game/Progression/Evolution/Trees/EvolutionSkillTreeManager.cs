namespace Vorniks;

/// <summary>The three evolution trees and the auto-play switches. Nodes are never replaced, so references to them stay valid.</summary>
public sealed partial class EvolutionSkillTreeManager : Manager<EvolutionSkillTreeManager>
{
    public readonly Dictionary<int, SkillTree> trees = [];

    /// <summary>The nodes of all trees by name.</summary>
    public readonly Dictionary<string, SkillTreeItem> allSkills = [];

    public bool autoPlayOn, autoPlayEquipPowerGemOn, autoPlayEquipSpecialGemOn, autoPlayUpgradePowerGemOn, autoPlayUpgradeSpecialGemOn;
    public bool autoPlaySkillPointTapOn, autoPlaySkillPointLifeOn, autoPlaySkillPointMinionOn;
    public bool autoPlayHealOn, autoPlayShieldOn, autoPlayOverdriveOn, autoPlayFocusOn, autoPlayRageOn, autoPlayNukeOn;

    /// <summary>Whether auto-play may upgrade items of each tier, from tier 1 on.</summary>
    public readonly bool[] autoPlayTierOn = new bool[Game.maxTier];

    IReadOnlyDictionary<string, Sprite> skillIcons => field ??= SpriteList.LoadSpriteDictionary("SpriteLists/evolutionSkills");

    /// <summary>The points spent in all trees together.</summary>
    public int AllocatedPoints => trees.Values.Sum(tree => tree.ComputeAllocatedPoints());

    public void Initialize()
    {
        foreach (var row in CSVReadAction.FromResource("GameDesign/evoSkillTree").data)
        {
            var node = GetOrCreate(row.IntValue("tree")).ParseSkill(row);
            allSkills[node.name] = node;
            Observe("evoSkillUnlocked", node.OnEvoSkillUnlocked);
            Observe("evoPointsChanged", node.OnEvoPointsChanged);
        }
    }

    public SkillTree GetOrCreate(int idx) => trees.GetValueOrDefault(idx) ?? (trees[idx] = new(idx switch
    {
        0 => "GUNSLINGER",
        1 => "AUTOMANIAC",
        2 => "SUPPORT",
        _ => "Unknown",
    }, (ESTree)idx));

    public SkillTree GetTree(ESTree type) => GetOrCreate((int)type);

    public SkillTreeItem? GetSkill(string name) => allSkills.GetValueOrDefault(name);

    public SkillTreeItem? GetSkill(int nodeIdx) => allSkills.Values.FirstOrDefault(node => node.nodeIdx == nodeIdx);

    public Sprite? GetSkillIcon(string iconName)
    {
        if (skillIcons.TryGetValue(iconName, out var icon)) return icon;
        Log.Warning("[EvolutionSkillTreeManager] Cannot find icon for skill: " + iconName);
        return null;
    }

    public bool IsInEffect(string name) => GetSkill(name)?.IsUnlocked() == true;

    /// <summary>0 for a node that is not in effect.</summary>
    public double ValueOf(string name) => GetSkill(name)?.GetCurrentValue() ?? 0;

    /// <summary>The energy that the player gets for each hour away.</summary>
    public int GetEnergyLoginBonus() => 1;

    /// <summary>The shards that the player gets for each hour away.</summary>
    public int GetShardsLoginBonus() => 1;

    public bool IsBerserkModeOn() => GetSkill("Berserk")?.IsUsable() == true
        && (Inventory.getExtraCCAbility().IsActive || Inventory.getExtraDPTAbility().IsActive || Inventory.getAutoFireAbility().IsActive);

    /// <summary>Resets all trees for free, and refunds their points. Players reset them through <see cref="TryResetTrees"/>.</summary>
    public void ResetAllTrees()
    {
        foreach (var tree in trees.Values) tree.Reset();
    }
}
