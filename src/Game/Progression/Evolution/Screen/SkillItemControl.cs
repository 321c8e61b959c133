/*
 * Shows one selected node and passes the player's taps on to Trees, which does the spending.
 * Display selects a node, and Populate writes its whole state into the widgets that the
 * constructor made. Purchases do not redraw the panel here: Refresh does that when
 * evoPointsChanged is posted. Switching a node on or off calls Populate directly and also
 * refreshes the node's view. With nothing selected, the handlers and Refresh do nothing.
 */
namespace Vorniks;

/// <summary>The panel beside a node: what it does, what it needs, and the button that buys its next point.</summary>
public sealed partial class SkillItemControl : Callout
{
    SkillTreeItemView? selectedView;

    SkillTreeItem? selected => selectedView?.item;

    /// <param name="view">The node to show. Null, or the node that is already shown, hides the panel.</param>
    public void Display(SkillTreeItemView? view)
    {
        selectedView = view == selectedView ? null : view;
        Active = selectedView != null;
        if (selectedView == null) return;
        Populate(selectedView.item);
        PointAt(selectedView.WorldBounds);
    }

    /// <summary>
    /// If the requirements are not met either, nothing happens. The message is only for a player
    /// who lacks points or mutagen.
    /// </summary>
    public void OnUnlock()
    {
        if (selected is not { } node) return;
        if (node.unlocked) Log.Warning("[EvoSkillItem] Item already unlocked.");
        else if (Trees.TryUnlock(node)) Sound.PlayPerkUnlockedSound();
        else if (node.AreUnlockRequirementsMet())
        {
            // With a cost of 3 and 1 in hand, 2 are missing. The result is 0 or less if only
            // evolution points are lacking.
            TellWhatIsMissing(node.catalystCost - Inventory.evolutionMutagenPoints.Get());
            Log.Info("[EvoSkillPoint] Player doesn't have required points.");
        }
    }

    public void OnLevelUp()
    {
        if (selected is not { IsFull: false } node) return;
        // The node is unlocked and not full beyond this check, so TryAddPoint can fail only for
        // want of an evolution point. That is why the message below gets 0 mutagens.
        if (!node.unlocked) Log.Warning("[EvoSkillItem] Shouldn't be possible to level up locked item.");
        else if (!Trees.TryAddPoint(node)) TellWhatIsMissing(mutagens: 0);
        else if (node.IsFull) Sound.PlayTriumphSound();
        else Sound.PlaySkillPointAssignSound();
    }

    public void OnEnablePressed()
    {
        if (selectedView is not { item: { CanDisable: true } node } view) return;
        Sound.PlayInterfaceTapSound();
        node.isDisabled = !node.isDisabled;
        Populate(node);
        view.Refresh();
    }

    protected override void OnCreated() => Observe("evoPointsChanged", Refresh);

    static void TellWhatIsMissing(int mutagens)
    {
        // With 2 mutagens missing, the message names only mutagen if the player still has
        // evolution points, and both if not.
        var key = mutagens <= 0 ? "NO_EVO_POINTS" : Inventory.evolutionPoints > 0 ? "NO_MUTAGENS_POINTS" : "NO_EVO_POINTS_MUTAGENS";
        Sound.PlayInterfaceErrorSound();
        Scene.confirmationWindow.ShowWithTitle(
            Locale.GetString("MUTATION").ToUpperInvariant(), Locale.GetString(key, mutagens).ToUpperInvariant(), infoOnly: true);
    }

    // The panel moves only if its size changes, so that the player can buy several points by tapping the same spot.
    void Refresh()
    {
        if (selectedView == null) return;
        var sizeBefore = PreferredSize();
        Populate(selectedView.item);
        if (PreferredSize() != sizeBefore) PointAt(selectedView.WorldBounds);
    }

    void Populate(SkillTreeItem node)
    {
        var colour = Theme.LookOf(node.parentTree.type).Title;
        icon.Sprite = Trees.GetSkillIcon(node.iconName);
        (skillName.Key, skillName.Colour) = (node.nameLocaleID, colour);
        levelBar.Segments = node.levels;
        // 2 points of 5 fill 0.4 of the bar.
        levelBar.Value = (float)node.allocatedPoints.Get() / node.levels;
        levelBar.Colour = colour;
        skillStatus.Bind(node.unlocked ? "EVO_SKILL_LEVEL" : "LOCKED", node.allocatedPoints.Get(), node.levels);
        skillDescription.Text = node.GetDescription();
        // IsUnlocked also requires a point in the node, so an open node with 0 points shows the
        // upgrade button but no next level.
        nextLevel.Active = node.IsUnlocked() && !node.IsFull;
        nextLevelDescription.Text = node.GetLevelUpDescription();

        (enabledSwitch.Active, enabledSwitch.Interactable) = (node.CanDisable, node.unlocked);
        enabledSwitch.Show(!node.isDisabled);
        enabledSwitch.Label.Key = node.isDisabled ? "DISABLED" : "ENABLED";
        SetRequirements(node);
        ShowButtons(node);
    }

    void SetRequirements(SkillTreeItem node)
    {
        // The rows are built anew each time, so the old ones must go first or they would pile up.
        requirementList.DestroyChildren();
        if (node.Blocker is { } blocker)
            requirementList.Add(Requirement(Locale.GetString("EVO_PREVIOUS_SKILL_REQUIREMENT", blocker.GetName()), blocker.IsUnlocked()));
        if (node.pointsRequirement > 0)
            requirementList.Add(Requirement(
                Locale.GetString("EVO_POINTS_REQUIREMENT", node.pointsRequirement, node.parentTree.localizedName),
                node.HasEnoughPointsInTree));
        // An unlocked node has no use for the list, and an empty one would leave a bare panel.
        requirementList.Active = !node.unlocked && requirementList.Children.Count > 0;
    }

    void ShowButtons(SkillTreeItem node)
    {
        // A node that costs no mutagen and has a blocker gets no unlock button. One that costs 2,
        // or costs 0 but has no blocker, does get it.
        var opensByItself = node.catalystCost < 1 && node.blockerIdx != SkillTreeItem.NoBlocker;
        (unlockBtn.Active, unlockBtn.Interactable) = (!node.unlocked && !opensByItself, node.AreUnlockRequirementsMet());
        lvlUpButton.Active = node.unlocked && !node.IsFull;
        // Dimming does not stop taps: a player who meets the requirements but cannot pay can still
        // tap and is told what is missing. Both buttons can share the value because at most one of
        // them is shown.
        unlockBtn.Dimmed = lvlUpButton.Dimmed = !Trees.CanBuyPoint(node);
        unlockBtn.Price!.Affordable = lvlUpButton.Price!.Affordable = Inventory.evolutionPoints > 0;
        (mutagenPrice.Active, mutagenPrice.Value) = (node.catalystCost > 0, node.catalystCost);
        mutagenPrice.Affordable = Inventory.evolutionMutagenPoints >= node.catalystCost;
    }
}
