namespace Vorniks;

/// <summary>The nodes of one evolution tree. It shows none yet.</summary>
public sealed class SkillTreeView : Component
{
    public SceneElement? GetFirstItemView() => null;
}
