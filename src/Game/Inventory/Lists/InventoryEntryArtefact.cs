/*
 * Builds an owned artefact's row and keeps it up to date. The base class calls OwnedLayout to
 * create the widgets, then Refresh straight away and in each frame, so the layout leaves the
 * changing texts empty. A tap on the row or its button ends in OnUpgradeButton, which opens the
 * details window or tells the player that the artefact is disabled.
 */
namespace Vorniks;

/// <summary>The row of an artefact: what it does, and what its next level costs in energy.</summary>
public sealed class InventoryEntryArtefact : InventoryEntry
{
    public Label upgradeEnergyCost = null!;

    ItemCell cell = null!;
    Label levelLabel = null!, shortDescription = null!;
    Bar levelBar = null!;
    Watched<(int Level, double Value, bool Possible, bool Disabled)> shown;

    public Artefact artefact => (Artefact)Item;

    /// <summary>
    /// Elemental artefacts are out of use while challenge mode is on; this blocks the details
    /// window as well as the price.
    /// </summary>
    bool IsDisabled => Hunts.challengeModeOn && artefact.isElementalArtefact;

    public void OnUpgradeButton()
    {
        if (IsDisabled)
        {
            Scene.ShowInfo("DISABLED", "ELEMENTAL_DISABLED");
            return;
        }
        var details = Scene.artefactDetailsWindow;
        details.SetArtefact(artefact);
        details.Show(showUpgradeButton: true);
        Sound.PlayInterfaceTapSound();
    }

    protected override void OnCreated() => Observe("artefactUpgraded", note =>
    {
        // The cell exists only once the owned row has been built, so the check for isUnlockedItem
        // also keeps this from touching a null cell.
        if (note.sender == Item && isUnlockedItem) cell.Pop();
    });

    protected override void Refresh()
    {
        var isPossible = artefact.IsUpgradePossible() && !IsDisabled;
        // Runs in each frame, so the texts are only rebuilt when one of these values differs from
        // those last shown.
        if (!shown.Changes((artefact.currentLevel, artefact.CurrentValue, isPossible, IsDisabled))) return;

        levelLabel.Bind("LEVEL_SHORT", artefact.currentLevel);
        levelBar.Value = (float)artefact.currentLevel / artefact.maxLevel;
        shortDescription.Text = CommonUtils.GetDescriptionForArtefact(artefact, shortDesc: true);

        // A null cost makes ShowNextLevel hide the energy icon and print the reason, "DISABLED"
        // before "MAX_LEVEL".
        var rises = !IsDisabled && !artefact.IsAtMaxLevel;
        ShowNextLevel(rises ? artefact.UpgradeEnergyCost : null, isPossible, IsDisabled ? "DISABLED" : "MAX_LEVEL");
    }

    protected override Widget OwnedLayout()
    {
        // The new labels are empty, so the state shown by the previous ones must be forgotten, or
        // Refresh could skip filling them.
        shown = default;
        cell = new ItemCell(Graphics.GetItemSprite(Item), Item.tier, FrameSize) { IgnoresPointer = true };
        var details = new Widget { Width = ButtonWidth, Children = [DetailsLayout("hud/energy", OnUpgradeButton)] };
        // DetailsLayout creates nextPrice, so this has to come after it.
        upgradeEnergyCost = nextPrice.Label;
        var row = new ListRow { Gap = Theme.Gap, Padding = (22, 20, 18, 20), Children = [cell, FactsLayout(), details] };
        return new Pressable(Item.ItemId) { Pressed = OnUpgradeButton, Children = [row] };
    }

    [Template("Hud/InventoryEntryArtefact")]
    static Widget Layout(InventoryEntryArtefact entry) => new();

    Widget FactsLayout() => new Column
    {
        Grow = 1, Gap = Theme.SmallGap, Justify = Justify.Centre,
        Children =
        [
            new Row { Gap = Theme.SmallGap, Children = [NameLabel(), NewMarker(), TierStars()] },
            shortDescription = new Label(Theme.Body) { Align = TextAlign.Left, Wraps = true },
            new Row
            {
                Gap = Theme.SmallGap,
                Children =
                [
                    levelLabel = new Label(Theme.SmallLabel) { MinWidth = 96, Align = TextAlign.Left },
                    levelBar = new Bar(height: 36) { Grow = 1, Colour = Theme.TierColour(Item.tier) },
                ],
            },
        ],
    };
}
