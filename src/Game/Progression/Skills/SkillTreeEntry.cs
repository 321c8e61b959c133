namespace Vorniks;

/// <summary>One step of a branch of the skill-point tree.</summary>
/// <param name="skillIndex">The place in the branch; 0 is its root.</param>
/// <param name="value">The amount by which the entry raises its skill once it is unlocked.</param>
public sealed record SkillTreeEntry(Skill skill, SkillType skillType, int skillIndex, double value, int pointsToUnlock)
{
    /// <summary>How many more points the branch needs to unlock the entry; negative once it has more than enough.</summary>
    public int PointsMissing => pointsToUnlock - Inventory.PointsIn(skillType);

    public bool IsUnlocked => PointsMissing <= 0;

    /// <summary>True if the player had unlocked the entry before losing the points of the branch.</summary>
    public bool WasUnlockedBefore => pointsToUnlock <= Inventory.mostSkillPointsLost[(int)skillType];
}
