namespace Vorniks;

/// <summary>One tier of an evolution tree: a centre node, and up to two pairs of side nodes below it.</summary>
public sealed class SkillTreeTier
{
    public readonly Dictionary<SkillTreeItem.Position, SkillTreeItem> items = [];

    public SkillTreeItem? Get(SkillTreeItem.Position position) => items.GetValueOrDefault(position);
}
