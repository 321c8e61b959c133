/*
 * Sets up the page in two steps. The constructor makes the banner and an empty container, whose
 * height it works out from the node positions; OnEnabled then fills the container once with tier
 * links and nodes. SpotOf is the one source of positions, shared with SkillTierView, so that lines
 * and nodes meet. Put turns such a position into an offset for a widget.
 */
namespace Vorniks;

/// <summary>The page of one evolution tree: its banner, and below it the tree, which grows upwards.</summary>
public sealed class SkillTreeView : Column
{
    const float BannerHeight = 250, LaneHeight = 163, SideDistance = 300, RootHeight = 112;

    public readonly SkillTree tree;

    readonly Widget container;
    readonly ScrollView scroller;
    readonly Label currentLevel;
    /// <summary>
    /// Empty until the page is first enabled; OnEnabled also uses it to tell whether the tree has
    /// been built.
    /// </summary>
    readonly List<SkillTreeItemView> nodeViews = [];

    public SkillTreeView(SkillTree tree)
    {
        (this.tree, Look) = (tree, Theme.LookOf(tree.type));
        currentLevel = new Label(Theme.Label) { Upper = true, Colour = Look.Title, Align = TextAlign.Left };
        // Leaves the same room above the highest node as below the root. The tree must have a
        // node, because Max throws on an empty sequence.
        container = new Widget { Height = tree.Nodes.Max(node => SpotOf(node).Y) + RootHeight };
        // The panel points at a place on the screen, which no longer fits once the node has
        // scrolled away, so scrolling hides it.
        scroller = new ScrollView { Scrolled = _ => EvolutionScreen.Instance?.tooltip.Display(null), Children = [container] };
        Add(Banner());
        Add(new Widget { Grow = 1, Children = [new PlaceView(Look.Background) { Floats = true }, scroller] });
    }

    public Theme.TreeLook Look { get; }

    /// <summary>The node's position, measured from the middle of the tree's lower edge.</summary>
    public static Vector2 SpotOf(SkillTreeItem node)
    {
        var (side, lanesBelow) = node.position switch
        {
            SkillTreeItem.Position.BottomLeft => (-1, 2),
            SkillTreeItem.Position.BottomRight => (1, 2),
            SkillTreeItem.Position.TopLeft => (-1, 1),
            SkillTreeItem.Position.TopRight => (1, 1),
            _ => (0, 0),
        };
        // Each tier is three lanes high, with its centre node at the top. In tier 1 the centre is
        // at 112 + 3 * 163 = 601, the top pair at 438 and the bottom pair at 275, 300 to either
        // side. A centre node in tier 0 is at 112.
        return new(side * SideDistance, RootHeight + (node.tier * 3 - lanesBelow) * LaneHeight);
    }

    /// <summary>
    /// Null before the page is first enabled, or if no node is in tier 0.
    /// </summary>
    public SkillTreeItemView? GetFirstItemView() => nodeViews.Find(view => view.item.tier == 0);

    protected override void OnCreated()
    {
        Observe("evoPointsChanged", ShowPoints);
        ShowPoints();
    }

    // The nodes are created when the tree is first shown, because the screen usually opens on another tab.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The page can be enabled many times; building again would double each node.
        if (nodeViews.Count > 0) return;
        // All links first, so that none is drawn over a node.
        foreach (var tier in tree.tiers) Put(new SkillTierView(this, tier), Vector2.Zero);
        foreach (var node in tree.Nodes) nodeViews.Add(Put(new SkillTreeItemView(node, Look), SpotOf(node)));
    }

    protected override void OnStarted() => scroller.ScrollPosition = 0;

    void ShowPoints() => currentLevel.Bind("POINTS_ASSIGNED", tree.ComputeAllocatedPoints());

    T Put<T>(T widget, Vector2 spot) where T : Widget
    {
        widget.Floats = true;
        widget.Anchor = Anchor.Bottom;
        // The offset applies to the widget's lower edge, so half the height is taken off to put
        // its middle on the spot. A centre node 184 high at 601 gets 509. A widget without a set
        // height is not shifted.
        widget.Offset = spot - new Vector2(0, widget.Height / 2 ?? 0);
        return container.Add(widget);
    }

    Widget Banner() => new()
    {
        Height = BannerHeight, Masks = true,
        Children =
        [
            new Picture(Look.Banner) { Floats = true, Anchor = Anchor.Bottom },
            new Picture(Look.Portrait, 236) { Anchor = Anchor.Left, Margin = (Theme.SmallGap, 0) },
            new Column
            {
                Anchor = Anchor.DownLeft, Width = 556, Margin = (266, 0, 0, 0), Justify = Justify.Centre,
                Children =
                [
                    new Label(Theme.Title, tree.name + "_NAME") { Upper = true, Colour = Look.Title, Align = TextAlign.Left },
                    new Paragraph(tree.name + "_DESCRIPTION", Theme.Caption) { Colour = Colour.White, Align = TextAlign.Left, Height = 96 },
                    currentLevel,
                ],
            },
            new Block(Theme.Ink) { Anchor = Anchor.AcrossBottom, Height = 6 },
        ],
    };
}
