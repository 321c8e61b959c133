/*
 * Builds its pictures once and lets Refresh set their state from the item. Refresh runs on
 * creation, when the item reports an update and on evoPointsChanged, so one purchase may trigger
 * it more than once. shownPoints remembers what was last displayed, so that only a rise in points
 * sets off Celebrate. A tap does not buy anything; it opens the panel of SkillItemControl.
 */
namespace Vorniks;

/// <summary>
/// One node of an evolution tree. Nodes in effect are in colour, with a ring that closes as they fill up. A green plus marks nodes for
/// which the player can buy a point now. Nodes out of reach are dark and padlocked.
/// </summary>
public sealed class SkillTreeItemView : Pressable
{
    const float SideSize = 150, CentreSize = 184, SideCaption = 244, CentreCaption = 400;

    public readonly SkillTreeItem item;

    readonly Theme.TreeLook look;
    readonly Widget face, padlock, plus;
    readonly Picture disc, ring, icon, glow;
    readonly Label name, bubbleStatus;
    readonly Particles sparks;
    int shownPoints;

    public SkillTreeItemView(SkillTreeItem item, Theme.TreeLook look) : base(item.name)
    {
        this.item = item;
        this.look = look;
        // Starts at the current count, so that points spent earlier are not celebrated when the
        // page opens.
        shownPoints = item.allocatedPoints;
        Pressed = OnClicked;
        var size = item.position == SkillTreeItem.Position.Center ? CentreSize : SideSize;
        (Width, Height) = (size, size);

        glow = Add(new Picture("effects/glow", size * 2.1f) { Floats = true, Tint = look.Title, Blend = Blend.Add, Opacity = .55f });
        disc = new Picture(null, size);
        ring = new Picture("ui/round_ability_ring", size) { Fill = Fill.Clockwise };
        icon = new Picture(Trees.GetSkillIcon(item.iconName), size * .8f);
        padlock = new Picture("hud/lock", 60) { Anchor = Anchor.BottomRight, Offset = new(6, -4) };
        plus = new Widget
        {
            Background = Theme.Frame("ui/button_green", .6f), Width = 58, Height = 58, Anchor = Anchor.TopRight, Offset = new(8, 6),
            Children = [new Picture("hud/plus", 40) { Offset = new(0, 2) }],
        };
        // Holds the parts that move together when the node is pressed or pops. It ignores the
        // pointer, so that taps reach the node itself.
        face = Add(new Widget { IgnoresPointer = true, Children = [disc, ring, icon, padlock, plus] });
        sparks = Add(new Particles("effects/star", "effects/spark")
        {
            Radius = size * .4f, Speed = (400, 900), Drag = 4, Life = (.4f, .7f), Size = (28, 56), Spin = (-300, 300),
            SizeOverLife = [(0, 1), (1, 0, Ease.InQuad)],
        });

        // Captions stand on the outer side, away from the trunk, with their text aligned towards
        // the node. The centre node's caption goes to the right.
        var isLeft = item.position is SkillTreeItem.Position.BottomLeft or SkillTreeItem.Position.TopLeft;
        var align = isLeft ? TextAlign.Right : TextAlign.Left;
        var room = item.position == SkillTreeItem.Position.Center ? CentreCaption : SideCaption;
        name = new Label(Theme.SmallLabel, item.nameLocaleID) { Wraps = true, Align = align };
        bubbleStatus = new Label(Theme.Label) { Align = align };
        // The offset leaves a gap of 10 beside the node. For a side node it is (150 + 244) / 2 +
        // 10 = 207, so the caption begins 207 - 122 = 85 from the centre, and the node's edge is
        // at 75.
        Add(new Column
        {
            Floats = true, Anchor = Anchor.Centre, Width = room,
            Offset = new((isLeft ? -1 : 1) * ((size + room) / 2 + 10), 0),
            Children = [name, bubbleStatus],
        });
    }

    public void OnClicked()
    {
        Sound.PlayInterfaceTapSound();
        // Display hides the panel if this node is already shown, so a second tap closes it.
        EvolutionScreen.Instance?.tooltip.Display(this);
    }

    public void Refresh()
    {
        // Owned means that the node has a point. In reach also covers nodes that are open but
        // empty, or whose requirements are met even if the player cannot pay.
        var (isOwned, isInReach) = (item.IsUnlocked(), item.unlocked || item.AreUnlockRequirementsMet());
        var colour = item.IsFull ? Theme.Highlight : look.Title;
        disc.Sprite = isInReach ? "ui/round_ability_loading" : "ui/round_ability_locked";
        (ring.FillAmount, ring.Tint) = ((float)item.allocatedPoints.Get() / item.levels, colour);
        (icon.Grey, icon.Tint) = (!item.IsUsable(), isOwned ? Colour.White : isInReach ? Theme.Within : Theme.Unlit);
        (glow.Active, padlock.Active) = (isOwned, !isInReach);
        plus.Active = Trees.CanBuyPoint(item);
        name.Colour = isInReach ? Colour.White : Theme.Unlit;
        (bubbleStatus.Active, bubbleStatus.Colour) = (isInReach, isOwned ? colour : Theme.Muted);
        bubbleStatus.Text = $"{item.allocatedPoints}/{item.levels}";

        // Must come before shownPoints is updated, because Celebrate reads the old count to
        // recognise a first point. A reset lowers the count without any effect.
        if (item.allocatedPoints > shownPoints) Celebrate();
        shownPoints = item.allocatedPoints;
    }

    protected override void OnCreated()
    {
        // After a point is spent in any tree, the player may have too few left for this node.
        Observe("evoPointsChanged", Refresh);
        item.onSkillUpdated += Refresh;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        // The item outlives this view, so a handler left behind would keep the view in memory and
        // refresh it after its end.
        item.onSkillUpdated -= Refresh;
        base.OnDestroyed();
    }

    /// <summary>
    /// The plus pulses between 0.91 and 1.09 of its size.
    /// </summary>
    protected override void OnFrame(float seconds) => plus.Scale = new(1 + .09f * (float)Math.Sin(Time.Now * 5));

    protected override void OnStateChanged() => face.Follow(this);

    void Celebrate()
    {
        face.Pop(1.35f);
        bubbleStatus.Pop();
        // The first point and the one that fills the node get 26 particles, those between get 10.
        sparks.Burst(shownPoints == 0 || item.IsFull ? 26 : 10);
    }
}
