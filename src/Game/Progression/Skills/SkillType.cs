namespace Vorniks;

/// <summary>The three branches of the skill-point tree. The names are also the ids of their bonus skills.</summary>
public enum SkillType
{
    Attack,
    Defense,
    AutoAttack,
}
