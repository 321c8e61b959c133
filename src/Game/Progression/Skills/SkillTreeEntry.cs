namespace Vorniks;

/// <summary>One step of a branch of the skill-point tree.</summary>
/// <param name="skillIndex">The place in the branch; 0 is its root.</param>
/// <param name="value">What the entry gives its skill once it is unlocked.</param>
public sealed record SkillTreeEntry(Skill skill, SkillType skillType, int skillIndex, double value, int pointsToUnlock)
{
    /// <summary>The points that the branch still lacks; negative once it has passed the entry.</summary>
    public int PointsMissing => pointsToUnlock - Inventory.PointsIn(skillType);

    public bool IsUnlocked => PointsMissing <= 0;

    /// <summary>The player has had it once, and lost it with his points.</summary>
    public bool WasUnlockedBefore => pointsToUnlock <= Inventory.mostSkillPointsLost[(int)skillType];
}
