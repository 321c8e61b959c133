namespace Vorniks;

/// <summary>The skill tree. It does not open yet.</summary>
public sealed class SkillsScreen : Component
{
    [Template("Hud/InventoryPanels/SkillScreen")]
    static Widget Layout(SkillsScreen screen) => new();
}
