/*
 * Builds the card and its piece of the branch in the constructor, then checks in every frame
 * whether the points of the branch or the root's bonus have changed, and redraws only if so. A tap
 * opens the shared description window beside the card. The pieces of a branch act together as one
 * long bar: full below the entry in progress, partly filled at it, and empty above.
 */
namespace Vorniks;

/// <summary>One entry of a branch: a card, and beside it a piece of the branch that fills up as points are spent.</summary>
public sealed class SkillItem : Pressable
{
    public const float RowHeight = 216;
    const float TrackWidth = 84, MarkerHeight = 60;

    /// <summary>Added to the fill of the bar. Otherwise the marker on a bar that is still empty would touch the entry below.</summary>
    const float LeastFill = .06f;

    readonly SkillTreeEntry entry;
    readonly Bar progress;
    readonly Widget card, pointCountRoot, reached;
    readonly Picture icon;
    readonly NumberLabel pointCountLabel;
    readonly Label name, threshold;
    readonly Label? skillBonusValue;
    /// <summary>
    /// What the last redraw showed. Anything else that should alter the look has to be added to
    /// this pair, or Refresh will return before drawing it.
    /// </summary>
    Watched<(int Points, double Bonus)> shown;

    public SkillItem(SkillTreeEntry entry) : base(entry.skill.ItemId)
    {
        this.entry = entry;
        Grow = 1;
        Height = RowHeight;
        Pressed = OnTap;
        var isRoot = entry.skill.isSkillBonusValue;
        icon = new(isRoot ? Graphics.GetSkillProgressSprite((int)entry.skillType) : Graphics.GetSkillSprite(entry.skill.iconFileName),
            isRoot ? 80 : 112);
        name = new(Theme.SmallLabel, entry.skill.skillName) { Height = 48 };
        threshold = new(Theme.SmallLabel) { Text = $"{entry.pointsToUnlock}", Anchor = Anchor.TopRight, Floats = true, Margin = (28, 20) };
        reached = new Picture("hud/check", Theme.SmallIcon) { Anchor = Anchor.TopRight, Floats = true, Margin = (22, 16) };
        card = Add(new Column
        {
            Margin = (TrackWidth, 10, 22, 10), Padding = (16, 12), Justify = Justify.Centre, Children = [icon, name, threshold, reached],
        });
        // Stays null for entries other than the root, and Refresh uses that to tell the two apart.
        if (isRoot) skillBonusValue = card.Add(new Label(Theme.Tag) { Height = 40 });

        // The bar is turned by 90 degrees, so its width runs vertically. At 216 + 8 it reaches 4
        // beyond the row at both ends and overlaps its neighbours.
        progress = new(entry.skillType.BarHue()) { Anchor = Anchor.Centre, Width = RowHeight + 8, Rotation = 90, Floats = true };
        pointCountLabel = new(Theme.SmallLabel, NumberLabel.Whole);
        pointCountRoot = new()
        {
            Background = Theme.Frame("ui/badge"), Anchor = Anchor.Centre, Height = MarkerHeight, MinWidth = 64, Padding = (10, 0),
            Floats = true, Children = [pointCountLabel],
        };
        Add(new Widget { Anchor = Anchor.DownLeft, Width = TrackWidth, Children = [progress, pointCountRoot] });
        Refresh();
    }

    /// <summary>
    /// The points at which this entry's piece of the bar starts to fill. Relies on skillIndex being
    /// the entry's place in the sorted branch.
    /// </summary>
    int PointsOfPrevious =>
        entry.skillIndex < 1 ? 0 : Inventory.skillTree[(int)entry.skillType][entry.skillIndex - 1].pointsToUnlock;

    protected override void OnFrame(float seconds) => Refresh();

    /// <summary>
    /// Refresh calls this too, because unlocking an entry changes its tint without any press.
    /// </summary>
    protected override void OnStateChanged()
    {
        card.Follow(this);
        if (!entry.IsUnlocked) card.Tint *= Theme.Unlit;
    }

    void OnTap()
    {
        Sound.PlayInterfaceTapSound();
        Scene.skillDescriptionWindow.showForSkill(entry, card.WorldBounds);
    }

    void Refresh()
    {
        var points = Inventory.PointsIn(entry.skillType);
        // The root's bonus can change while the points stay the same: it drops to 0 in the arena
        // and in boss hunts.
        var bonus = skillBonusValue == null ? 0 : entry.skill.value;
        if (!shown.Changes((points, bonus))) return;

        var from = PointsOfPrevious;
        var isUnlocked = entry.IsUnlocked;
        // The threshold is visible only on a locked entry, so it still holds the state of the last
        // redraw. It must be read before it is set below.
        var wasLocked = threshold.Active;
        var isInReach = points >= from;
        // With thresholds of 10 and 20, 15 points give 5 / 10 + .06 = .56. The cast prevents an
        // integer division, and Min stops the added .06 from pushing the fill above 1.
        var fill = isUnlocked ? 1 : isInReach ? Math.Min(1, (points - from) / (float)(entry.pointsToUnlock - from) + LeastFill) : 0;
        progress.Value = fill;
        // The marker sits on the entry in progress, and on an unlocked one only if that is the top
        // of the tree. Its offset spans 216 - 60 = 156, which keeps it inside the row: a full bar
        // puts it 78 from the centre.
        pointCountRoot.Active = isInReach && (!isUnlocked || entry.pointsToUnlock >= Game.maxNumberSkillPoints);
        (pointCountLabel.Value, pointCountRoot.Offset) = (points, new(0, (fill - .5f) * (RowHeight - MarkerHeight)));

        var isAbility = entry.skill.isSkillAbility;
        card.Background = !isInReach ? Theme.LockedRow : isAbility && isUnlocked ? Theme.GoldCard : Theme.Card;
        OnStateChanged();
        icon.Grey = !isInReach;
        threshold.Active = !isUnlocked;
        reached.Active = isUnlocked && skillBonusValue == null;
        skillBonusValue?.Bind("PERCENT", "+" + CommonUtils.FormatNumber(bonus * 100, true));

        if (isUnlocked && wasLocked)
        {
            icon.Pop(1.6f);
            reached.Pop(2.2f);
        }

        // Abilities are highlighted even when out of reach, to give the player something to look forward to.
        name.Colour = isAbility && !isUnlocked ? Theme.Highlight : isInReach ? Colour.White : Theme.Muted;
    }
}
