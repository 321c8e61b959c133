namespace Vorniks;

/// <summary>How the three branches are told apart on screen.</summary>
static class BranchLooks
{
    public static string NameKey(this SkillType branch) => branch switch
    {
        SkillType.Attack => "TAP_DMG",
        SkillType.Defense => "LIFE",
        _ => "MINION_DMG",
    };

    public static Hue BarHue(this SkillType branch) => branch switch
    {
        SkillType.Attack => Hue.Red,
        SkillType.Defense => Hue.Green,
        _ => Hue.Blue,
    };
}
