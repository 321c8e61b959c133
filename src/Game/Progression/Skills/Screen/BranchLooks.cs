namespace Vorniks;

/// <summary>The names and colours of the three branches on screen.</summary>
static class BranchLooks
{
    public static string NameKey(this SkillType branch) => branch switch
    {
        SkillType.Attack => "SKILLS_BRANCH_TAP",
        SkillType.Defense => "SKILLS_BRANCH_LIFE",
        _ => "SKILLS_BRANCH_MINION",
    };

    public static Hue BarHue(this SkillType branch) => branch switch
    {
        SkillType.Attack => Hue.Red,
        SkillType.Defense => Hue.Green,
        _ => Hue.Blue,
    };
}
