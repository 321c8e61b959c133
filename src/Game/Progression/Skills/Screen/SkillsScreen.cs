namespace Vorniks;

/// <summary>The three branches of the skill-point tree, side by side and growing upwards, each with a button below.</summary>
public sealed partial class SkillsScreen : Component
{
    public Button attackButtonLabel = null!, defenseButtonLabel = null!;

    Button autoAttackButton = null!, resetSkillPointsButton = null!;
    NumberLabel skillPointsLabel = null!;

    /// <summary>For each branch, the strength of the item that its points improve, as shown in the item lists.</summary>
    readonly NumberLabel[] strengths = new NumberLabel[3];

    ScrollList scrollRect = null!;
    Label advice = null!;
    RisingGain addPointAnim1 = null!, addPointAnim2 = null!;
    Row[] bars = [];

    /// <summary>In a boss hunt, where points cannot be spent, shows a message and returns true.</summary>
    public static bool RefusesInBossHunt() => Scene.RefusesInBossHunt("CANNOT_ASSIGN_SKILL_POINTS");

    /// <summary>The next entry that the branch will unlock, or its last one if all are unlocked.</summary>
    public static SkillTreeEntry GetActiveSkillTreeEntry(SkillType type) =>
        Inventory.skillTree[(int)type].Find(entry => entry.PointsMissing >= 0) ?? Inventory.skillTree[(int)type][^1];

    /// <summary>
    /// True if the branch takes no more points until the others are complete. Once all three are complete, it is false for each of them.
    /// </summary>
    public static bool IsFull(SkillType branch) => Inventory.isSkillBranchComplete(branch) && !Inventory.AllSkillBranchesFull();

    public Button ButtonOf(SkillType branch) => branch switch
    {
        SkillType.Attack => attackButtonLabel,
        SkillType.Defense => defenseButtonLabel,
        _ => autoAttackButton,
    };

    /// <summary>Scrolls so that the highest entry in progress is in view, with two rows above it to look forward to.</summary>
    public void ResetPosition()
    {
        if (bars.Length == 0) return;
        var highest = Enum.GetValues<SkillType>().Max(type => GetActiveSkillTreeEntry(type).skillIndex);
        scrollRect.LayOutNow();
        scrollRect.Distance = Math.Clamp((bars.Length - 3 - highest) * SkillItem.RowHeight, 0, scrollRect.Range);
    }

    public void AddPoint(SkillType branch)
    {
        HideTooltip();
        if (RefusesInBossHunt()) return;
        if (Inventory.skillPoints <= 0) Refuse("NO_SKILL_POINTS", "NO_SKILL_POINTS_MESSAGE");
        else if (IsFull(branch)) Refuse("SKILL_BRANCH_FULL", "SKILL_BRANCH_FULL_MESSAGE");
        else
        {
            Inventory.AssignSkillPointOnSkillType(branch, silent: false);
            ShowGain(branch);
            ShowBar(branch);
            if (Tutorials.TutorialPending(Lesson.Skills)) NotificationCenter.PostNotification("skillPointAdded");
        }
    }

    public void OnResetSkillPoints()
    {
        Sound.PlayInterfaceTapSound();
        HideTooltip();
        Scene.recoverSkillPointsConfirmation.Show(OnResetConfirmClosed);
    }

    protected override void OnEnabled()
    {
        if (bars.Length == 0) LoadSkillItems();
        ShowPool();
        ResetPosition();
    }

    protected override void OnDisabled()
    {
        addPointAnim1.Active = addPointAnim2.Active = false;
        HideTooltip();
    }

    protected override void OnFrame(float seconds) => ShowPool();

    static void HideTooltip() => Shared.Find<SkillDescription>()?.Hide();

    static void Refuse(string titleKey, string textKey)
    {
        Scene.ShowInfo(titleKey, textKey);
        Sound.PlayInterfaceErrorSound();
    }

    void LoadSkillItems()
    {
        var tree = Inventory.skillTree;
        bars = [.. tree[0].Select((_, level) => new Row { Children = [.. tree.Select(branch => new SkillItem(branch[level]))] })];
        foreach (var bar in Enumerable.Reverse(bars)) scrollRect.Rows.Add(bar);
    }

    void ShowPool()
    {
        int pool = Inventory.skillPoints;
        skillPointsLabel.Value = pool;
        resetSkillPointsButton.Dimmed = Inventory.GetTotalNumberOfSkillPoints() == pool;
        var lesson = Scene.inventoryScreen.tutorialPointer is { Visible: true, IsSilent: true } hand ? hand.currentMessageId : null;
        advice.Key = lesson ?? (!Skill.ArePointsInForce ? "ITEM_WITHOUT_SKILL_POINTS"
            : Inventory.AllSkillBranchesFull() ? "SKILLS_ALL_KNOWN" : "SKILLS_SHARED");
        advice.Colour = lesson == null ? advice.Style.Colour : Theme.Highlight;
        for (var branch = SkillType.Attack; branch <= SkillType.AutoAttack; branch++)
        {
            ButtonOf(branch).Dimmed = pool <= 0 || IsFull(branch);
            strengths[(int)branch].Value = StrengthOf(branch);
        }
    }

    static double StrengthOf(SkillType branch) => (branch switch
    {
        SkillType.Attack => Inventory.currentWeapon,
        SkillType.Defense => Inventory.currentArmor,
        _ => (UpgradableObject?)Inventory.currentRobot,
    })?.GetCurrentPowerValue() ?? 0;

    // A point in either damage branch strengthens both the hero's shots and the minion.
    void ShowGain(SkillType branch)
    {
        if (branch == SkillType.Defense) Rise(addPointAnim2, SkillType.Defense, "TOTAL_LIFE");
        else
        {
            Rise(addPointAnim1, SkillType.Attack, "TAP_DMG_SHORT");
            Rise(addPointAnim2, SkillType.AutoAttack, "MINION_DMG_SHORT");
        }
        skillPointsLabel.Pop();

        void Rise(RisingGain gain, SkillType what, string key)
        {
            var (strength, now) = (strengths[(int)what], StrengthOf(what));
            // The difference between the two whole numbers that the player sees.
            gain.Play(Math.Truncate(now) - Math.Truncate(strength.Value), key, ButtonOf(what));
            strength.Value = now;
            strength.Pop();
        }
    }

    void ShowBar(SkillType branch)
    {
        var bar = bars[GetActiveSkillTreeEntry(branch).skillIndex];
        var (room, place) = (scrollRect.WorldBounds, bar.WorldBounds);
        if (place.Top > room.Top || place.Y < room.Y) scrollRect.GlideTo(bar);
    }

    void OnResetConfirmClosed(bool optionYESChosen)
    {
        if (!optionYESChosen) return;
        if (Inventory.totalCredits >= Scene.recoverSkillPointsConfirmation.recoverCost)
        {
            Inventory.ResetSkillPoints();
            ResetPosition();
        }
        else Scene.OfferCredits(() => Scene.inventoryScreen.ShowCredits("skillsScreen"));
    }
}
