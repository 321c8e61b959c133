namespace Vorniks;

/// <summary>A node of an evolution tree.</summary>
public sealed class SkillTreeItem
{
    public int treeIdx, nodeIdx;
    public bool isDisabled;

    /// <summary>Open for points; see <see cref="IsUnlocked"/> for whether it does anything.</summary>
    public bool unlocked;

    public int allocatedPoints;
    public double initialValue, increment;

    public bool IsUnlocked() => unlocked && allocatedPoints != 0;

    public double GetCurrentValue() => IsUnlocked() ? initialValue + increment * (allocatedPoints - 1) : 0;
}
