namespace Vorniks;

/// <summary>
/// A node of an evolution tree. Once it is unlocked it can hold points, and its first point puts it into effect. Its own methods charge
/// nothing: the player buys through <see cref="EvolutionSkillTreeManager.TryUnlock"/> and
/// <see cref="EvolutionSkillTreeManager.TryAddPoint"/>.
/// </summary>
public sealed partial class SkillTreeItem
{
    public enum Position { Center, BottomLeft, BottomRight, TopLeft, TopRight, Invalid }

    public const int NoBlocker = -1;

    /// <summary>
    /// How many numbers of the table's column "lane" belong to one tier: two for the side nodes, then one for the centre.
    /// </summary>
    const int LanesInTier = 3;

    public readonly SkillTree parentTree;
    public readonly int treeIdx, nodeIdx, tier;
    public readonly Position position;

    /// <summary>The name by which the rules look the node up.</summary>
    public readonly string name;

    /// <summary>The most points that the node can hold.</summary>
    public readonly int levels;

    /// <summary>The value with one point, and the increase with each further point.</summary>
    public double initialValue, increment;

    /// <summary>The node that must be in effect first, and the points that must be spent in this tree first.</summary>
    public readonly int blockerIdx, pointsRequirement;

    /// <summary>
    /// The price in mutagen, paid once. A node that costs no mutagen unlocks by itself when the node that it depends on takes effect.
    /// </summary>
    public readonly int catalystCost;

    public readonly string iconName;

    /// <summary>True if the node can hold points. <see cref="IsUnlocked"/> tells whether it is in effect.</summary>
    public bool unlocked;

    public ProtectedInt allocatedPoints = 0;

    /// <summary>True if the player has switched the node off. A reset does not switch it on again.</summary>
    public bool isDisabled;

    public SkillTreeItem(SkillTree parentTree, CSVData data)
    {
        this.parentTree = parentTree;
        (treeIdx, nodeIdx) = (data.IntValue("tree"), data.IntValue("node_index"));

        // The formulas look nodes up by string literals, and an interned string is found without comparing its characters.
        name = string.Intern(data.StringValue("name"));
        levels = data.IntValue("levels");
        (initialValue, increment) = (data.DoubleValue("initial_value"), data.DoubleValue("increment"));
        blockerIdx = data.IntValue("blocked_by_node_index");
        pointsRequirement = data.IntValue("points_in_tree_required");
        catalystCost = data.IntValue("cost_in_catalyst");
        iconName = data.StringValue("icon");
        nameLocaleID = data.StringValue("locale_id");
        descriptionLocaleID = data.StringValue("locale_desc_id");
        levelUpLocaleID = data.StringValue("locale_level_up_desc");
        (tier, position) = ComputeTierAndPos(data.IntValue("column"), data.IntValue("lane"));
    }

    /// <summary>Raised when the node changes, or anything that it depends on.</summary>
    public event Action? onSkillUpdated;

    public bool CanDisable => name == "Berserk";

    /// <summary>True if the node's value counts towards a bonus that the whole guild shares.</summary>
    public bool isGuildSkill => name is "Standard Bearer" or "Resurrector" or "Accelerator" or "Treasurer" or "Trainer" or "Warlock";

    public bool IsFull => allocatedPoints >= levels;

    public SkillTreeItem? Blocker => blockerIdx == NoBlocker ? null : Trees.GetSkill(blockerIdx);

    public bool HasEnoughPointsInTree => parentTree.ComputeAllocatedPoints() >= pointsRequirement;

    public bool IsUnlocked() => unlocked && allocatedPoints != 0;

    public bool IsUsable() => IsUnlocked() && !(CanDisable && isDisabled);

    public double GetCurrentValue() => IsUnlocked() ? initialValue + increment * (allocatedPoints.Get() - 1) : 0;

    public bool AreUnlockRequirementsMet() => (blockerIdx == NoBlocker || Blocker?.IsUnlocked() == true) && HasEnoughPointsInTree;

    public bool CanUnlock() => AreUnlockRequirementsMet() && catalystCost <= Inventory.evolutionMutagenPoints;

    public void Unlock()
    {
        if (!unlocked)
        {
            unlocked = true;

            // If the node has no point yet, its value is 0, and the guild's bonus stays the same.
            AdjustGuildBonus(GetCurrentValue());
            onSkillUpdated?.Invoke();
            NotificationCenter.PostNotification("evoSkillUnlocked", this);
            UpdateProfile();
        }
        AnnouncePoints();
    }

    public void AddPoint()
    {
        if (IsFull)
        {
            Log.Warning("[SkillTreeItem] Cannot add more points on this item.");
            return;
        }
        allocatedPoints += 1;
        AdjustGuildBonus(allocatedPoints == 1 ? initialValue : increment);
        if (allocatedPoints == 1) NotificationCenter.PostNotification("evoSkillUnlocked", this);
        onSkillUpdated?.Invoke();
        UpdateProfile();
        AnnouncePoints();
    }

    /// <summary>Does not refund the points and the mutagen: <see cref="SkillTree.Reset"/> does that.</summary>
    public void Reset()
    {
        AdjustGuildBonus(-GetCurrentValue());
        (allocatedPoints, unlocked) = (0, false);
        onSkillUpdated?.Invoke();
    }

    internal void OnEvoSkillUnlocked(Notification note)
    {
        if (note.sender is not SkillTreeItem opened || opened.nodeIdx != blockerIdx) return;
        if (catalystCost == 0 && CanUnlock()) Unlock();
        else onSkillUpdated?.Invoke();
    }

    internal void OnEvoPointsChanged(Notification note)
    {
        if (note.sender is SkillTreeItem changed && changed.parentTree == parentTree && pointsRequirement > 0) onSkillUpdated?.Invoke();
    }

    static (int Tier, Position Position) ComputeTierAndPos(int column, int lane)
    {
        var (below, isLower) = (lane / LanesInTier, lane % LanesInTier == 1);
        return column switch
        {
            0 => (below + 1, isLower ? Position.BottomLeft : Position.TopLeft),
            1 => (below, Position.Center),
            2 => (below + 1, isLower ? Position.BottomRight : Position.TopRight),
            _ => (below + 1, Position.Center),
        };
    }

    void AdjustGuildBonus(double change)
    {
        if (isGuildSkill && change != 0) Guilds.AdjustGuildBonusOptimistically(name, change);
    }

    void UpdateProfile()
    {
        if (isGuildSkill || name == "Alpha") Login.RequestUpdateProfile(false);
    }

    void AnnouncePoints()
    {
        Lesson.CompleteIfPending(Lesson.EvoSkillTree);
        NotificationCenter.PostNotification("evoPointsChanged", this);
    }
}
