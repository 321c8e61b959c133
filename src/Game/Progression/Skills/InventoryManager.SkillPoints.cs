namespace Vorniks;

// Every level of an item earns a skill point. The player spends it on a branch, and may take all points back for credits.
partial class InventoryManager
{
    const int ResetCreditsPerPoint = 5, MaxResetCredits = 1000;

    /// <summary>Points that are earned and not spent yet.</summary>
    public ProtectedInt skillPoints = 0;

    /// <summary>The spent points of each branch, by <see cref="SkillType"/>.</summary>
    public readonly ProtectedInt[] skillPointsAssigned = [0, 0, 0];

    /// <summary>
    /// The most points that were ever taken out of each branch at once, by an evolution or because the player asked for them back. Indexed
    /// by <see cref="SkillType"/>.
    /// </summary>
    public readonly int[] mostSkillPointsLost = [0, 0, 0];

    int PointsInAllBranches => PointsIn(SkillType.Attack) + PointsIn(SkillType.Defense) + PointsIn(SkillType.AutoAttack);

    public int PointsIn(SkillType branch) => skillPointsAssigned[(int)branch];

    /// <summary>The spent points that strengthen items of this type. Both damage branches strengthen hero and minion alike.</summary>
    public int PointsFor(ItemType type) =>
        type == ItemType.Armor ? PointsIn(SkillType.Defense) : PointsIn(SkillType.Attack) + PointsIn(SkillType.AutoAttack);

    /// <summary>All points, spent and unspent.</summary>
    public int GetTotalNumberOfSkillPoints() => skillPoints.Get() + PointsInAllBranches;

    public bool isSkillBranchComplete(SkillType type) => PointsIn(type) >= Game.maxNumberSkillPoints;

    public bool AllSkillBranchesFull() =>
        isSkillBranchComplete(SkillType.Attack) && isSkillBranchComplete(SkillType.Defense) && isSkillBranchComplete(SkillType.AutoAttack);

    /// <summary>Spends a point on a branch. A complete branch takes no more points until all three are complete.</summary>
    /// <param name="silent">True if the caller posts "skillPointsChanged" itself, after its last point.</param>
    public void AssignSkillPointOnSkillType(SkillType type, bool silent)
    {
        if (skillPoints <= 0)
        {
            skillPoints = 0;
            return;
        }
        if (isSkillBranchComplete(type) && !AllSkillBranchesFull()) return;

        skillPointsAssigned[(int)type] += 1;
        skillPoints -= 1;
        if (silent) return;

        // This comes first, so that the hero's life and everything that reacts to the notifications below is calculated from the new
        // values.
        ForgetItemValues();
        if (skillTree[(int)type].Find(entry => entry.PointsMissing == 0) is { } reached)
        {
            Sound.PlayPerkUnlockedSound();
            NotificationCenter.PostNotification("skillUnlocked", reached);
        }
        if (type == SkillType.Defense) RecalculateCurrentLife();
        Sound.PlaySkillPointAssignSound();
        NotificationCenter.PostNotification("skillPointsChanged");
    }

    /// <summary>In credits.</summary>
    public int GetResetSkillPointsCost(int skillPoints) => Math.Min(ResetCreditsPerPoint * skillPoints, MaxResetCredits);

    /// <summary>Gives all spent points back, if the player has enough credits for that.</summary>
    public void ResetSkillPoints()
    {
        var cost = GetResetSkillPointsCost(PointsInAllBranches);
        if (cost > totalCredits.Get()) return;

        skillPoints = GetTotalNumberOfSkillPoints();
        EmptySkillBranches();
        totalCredits -= cost;
        NotificationCenter.PostNotification("skillPointsChanged");
        Analytics.SendCreditsSpendEvent(cost, "skillPoints", "skillPointsReset", "inventory", itemAmount: 1, energy: 0);
        Lesson.CompleteIfPending(Lesson.SpendCredits);
        Saves.SaveToFile(false);
    }

    void EmptySkillBranches()
    {
        for (var branch = 0; branch < skillPointsAssigned.Length; branch++)
        {
            mostSkillPointsLost[branch] = Math.Max(mostSkillPointsLost[branch], skillPointsAssigned[branch]);
            skillPointsAssigned[branch] = 0;
        }
    }

    /// <summary>Collects the points that are still waiting on the items.</summary>
    public void CheckSkillPointsToCollect()
    {
        foreach (var item in allUpgradableObjectsArray) item.CollectSkillPoints();
    }
}
