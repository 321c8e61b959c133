namespace Vorniks;

/// <summary>
/// The three branches of the skill-point tree. The names are also the ids of the skills that grow with every point in a branch.
/// </summary>
public enum SkillType
{
    Attack,
    Defense,
    AutoAttack,
}
