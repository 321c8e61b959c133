namespace Vorniks;

/// <summary>Explains a skill. It does not open yet.</summary>
public sealed class SkillDescription : Component
{
    [Template("Hud/SkillDescription")]
    static Widget Layout(SkillDescription screen) => new();
}
