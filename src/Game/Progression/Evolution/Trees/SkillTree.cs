namespace Vorniks;

/// <summary>One of the three evolution trees.</summary>
public sealed class SkillTree(string name, ESTree type)
{
    /// <summary>From the root upwards.</summary>
    public readonly List<SkillTreeTier> tiers = [];

    public readonly ESTree type = type;
    public readonly string name = name.ToUpperInvariant();

    public string localizedName => Locale.GetString(name + "_NAME");
    public string localizedDescription => Locale.GetString(name + "_DESCRIPTION");

    public IEnumerable<SkillTreeItem> Nodes => tiers.SelectMany(tier => tier.items.Values);

    /// <summary>Reads a node from the table. If its tier is invalid, it has no place in the tree, so it can never be bought.</summary>
    public SkillTreeItem ParseSkill(CSVData entry)
    {
        var node = new SkillTreeItem(this, entry);
        GetOrCreateTier(node.tier)?.items[node.position] = node;
        return node;
    }

    public SkillTreeItem? GetSkill(int nodeIdx)
    {
        var found = Nodes.FirstOrDefault(node => node.nodeIdx == nodeIdx);
        if (found == null) Log.Warning("[SkillTree] Cannot find skill with index: " + nodeIdx);
        return found;
    }

    public int ComputeAllocatedPoints()
    {
        var points = 0;
        foreach (var tier in tiers)
            foreach (var node in tier.items.Values) points += node.allocatedPoints.Get();
        return points;
    }

    /// <summary>Locks every node again, and refunds its points and mutagen.</summary>
    public void Reset()
    {
        var points = ComputeAllocatedPoints();
        var mutagens = Nodes.Where(node => node.unlocked).Sum(node => node.catalystCost);
        foreach (var node in Nodes) node.Reset();
        Inventory.evolutionPoints += points;
        Inventory.evolutionMutagenPoints += mutagens;
    }

    /// <summary>The tree's name in analytics.</summary>
    public string GetTreeNameString() => type switch
    {
        ESTree.Gunslinger => "gunslinger",
        ESTree.AutoFire => "auto_maniac",
        ESTree.Support => "warlock",
        _ => "",
    };

    SkillTreeTier? GetOrCreateTier(int tier)
    {
        if (tier < 0 || tier > tiers.Count)
        {
            Log.Warning(tier < 0 ? "[SkillTree] Bad tier requirement." : "[SkillTree] Bad format");
            return null;
        }
        if (tier == tiers.Count) tiers.Add(new());
        return tiers[tier];
    }
}
