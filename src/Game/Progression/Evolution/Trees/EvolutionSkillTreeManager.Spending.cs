namespace Vorniks;

// Purchases in the evolution trees. Each one happens completely or not at all.
partial class EvolutionSkillTreeManager
{
    public bool IsResetFree => Vip.IsVipBonusUnlocked(BonusType.UnlimitedPill);

    public bool CanPayForReset => IsResetFree || Inventory.evolutionRedPills > 0;

    /// <summary>True if the player can buy the node's next point. If the node is still locked, that point unlocks it.</summary>
    public bool CanBuyPoint(SkillTreeItem node) => Inventory.evolutionPoints > 0 && (node.unlocked ? !node.IsFull : node.CanUnlock());

    /// <summary>Unlocks a node with its first point. This costs an evolution point and the node's mutagen.</summary>
    public bool TryUnlock(SkillTreeItem node)
    {
        if (node.unlocked || !CanBuyPoint(node)) return false;
        Inventory.evolutionPoints -= 1;
        Inventory.evolutionMutagenPoints -= node.catalystCost;
        node.allocatedPoints = 1;
        Analytics.SendEvoSkillTreeEvent(node.parentTree.GetTreeNameString(), "unlock", node.name, -1, -node.catalystCost, 0);
        node.Unlock();
        return true;
    }

    /// <summary>Adds a point to an unlocked node. This costs an evolution point.</summary>
    public bool TryAddPoint(SkillTreeItem node)
    {
        if (!node.unlocked || !CanBuyPoint(node)) return false;
        Inventory.evolutionPoints -= 1;
        node.AddPoint();
        Analytics.SendEvoSkillTreeEvent(node.parentTree.GetTreeNameString(), "add_point", node.name, -1, 0, 0);
        return true;
    }

    /// <summary>Resets all trees, and refunds their points and mutagen. This costs a red pill, unless resets are free.</summary>
    public bool TryResetTrees()
    {
        if (!CanPayForReset || AllocatedPoints == 0) return false;
        var pills = IsResetFree ? 0 : 1;
        var (points, mutagens) = (Inventory.evolutionPoints, Inventory.evolutionMutagenPoints);
        Inventory.evolutionRedPills -= pills;
        ResetAllTrees();
        Analytics.SendEvoSkillTreeEvent(
            "", "reset", "", Inventory.evolutionPoints - points, Inventory.evolutionMutagenPoints - mutagens, -pills);
        Login.RequestUpdateProfile(false);
        NotificationCenter.PostNotification("evoPointsChanged", this);
        return true;
    }
}
