/*
 * Sits at the middle of the tree's lower edge, so that its lines and drawing can use the positions
 * from SkillTreeView.SpotOf as they are. The constructor sorts the tier's nodes into links, which
 * are widgets, and one trunk, which OnDraw paints. Refresh runs on creation and on
 * evoPointsChanged; it tints the links and sets litShare, which OnDraw reads to tell lit rungs
 * from dark ones.
 */
namespace Vorniks;

/// <summary>
/// Draws the connections to the nodes of one tier: a link from each side node to the node that it needs, and a double helix up to the
/// centre node, which lights up as the player spends the points that the centre needs.
/// </summary>
sealed class SkillTierView : Widget
{
    const float LinkWidth = 12, Outline = 5, HelixRadius = 34, RungDistance = 19, Twist = .024f, BeadSize = 24;

    readonly Theme.TreeLook look;
    readonly SkillTreeItem? centre;
    readonly Vector2 from, to;
    readonly List<(SkillTreeItem Node, SkillTreeItem Blocker, Block Line)> links = [];
    readonly Chip? gate;
    readonly Sprite? bead = "ui/page_dot_on";
    float litShare;

    public SkillTierView(SkillTreeView parent, SkillTreeTier tier)
    {
        look = parent.Look;
        // No size, because Put shifts a widget down by half its height, which would move all the
        // lines.
        Width = 0;
        Height = 0;
        IgnoresPointer = true;
        foreach (var node in tier.items.Values)
        {
            // Nodes without a blocker in this tree get no link. If the centre node is one of them,
            // centre stays null and there is no helix or gate.
            if (node.Blocker is not { } blocker || blocker.parentTree != node.parentTree) continue;
            var (start, end) = (SkillTreeView.SpotOf(blocker), SkillTreeView.SpotOf(node));
            if (node.position == SkillTreeItem.Position.Center)
            {
                centre = node;
                from = start;
                to = end;
            }
            else
            {
                // A wider line of 12 + 2 * 5 = 22 goes underneath and leaves an edge of 5 on both
                // sides. Only the upper line is kept for tinting.
                Add(Line(start, end, LinkWidth + 2 * Outline));
                links.Add((node, blocker, Add(Line(start, end, LinkWidth))));
            }
        }
        if (centre is { pointsRequirement: > 0 })
            gate = Add(new Chip(icon: Theme.EvolutionPoint) { Floats = true, Offset = Vector2.Lerp(from, to, .58f) });
    }

    protected override void OnCreated()
    {
        Observe("evoPointsChanged", Refresh);
        Refresh();
    }

    protected override void OnDraw(DrawList list)
    {
        if (centre == null || bead == null) return;
        for (var y = from.Y; y < to.Y; y += RungDistance)
        {
            // On a trunk 489 long, a share of 0.5 lights the rungs less than 244.5 above its
            // start.
            var isLit = y - from.Y < litShare * (to.Y - from.Y);
            // The time is wrapped to one turn while still a double, because a large value would
            // lose precision as a float and make the motion jerky.
            var (sin, cos) = MathF.SinCos(y * Twist - (float)(Time.Now * 1.4 % Math.Tau));
            var x = HelixRadius * sin;
            list.Rectangle(Rect.Around(new(0, y), new(2 * Math.Abs(x), 5)), (isLit ? look.Title : Theme.Dormant) with { A = .55f });
            // The two strands mirror each other: when one bead is nearest and 30 wide, its partner
            // is farthest and 18 wide. The rung is drawn before them and so lies beneath.
            DrawBead(list, new(x, y), cos, isLit ? look.Strain1 : Theme.Dormant);
            DrawBead(list, new(-x, y), -cos, isLit ? look.Strain2 : Theme.Dormant);
        }
    }

    /// <summary>
    /// The block is centred halfway between the points and turned about that spot, so its length
    /// must equal their distance. A link straight up is turned by 90 degrees.
    /// </summary>
    static Block Line(Vector2 start, Vector2 end, float width) => new(Theme.Ink)
    {
        Floats = true, Anchor = Anchor.Centre, Width = Vector2.Distance(start, end), Height = width, Offset = (start + end) / 2,
        Rotation = float.RadiansToDegrees(MathF.Atan2(end.Y - start.Y, end.X - start.X)),
    };

    /// <param name="nearness">From -1 behind the trunk to 1 in front of it.</param>
    void DrawBead(DrawList list, Vector2 at, float nearness, Colour colour) =>
        list.Sprite(bead!, Rect.Around(at, new(BeadSize * (1 + .25f * nearness))), colour);

    void Refresh()
    {
        // Full colour if the node has a point, part colour if only its blocker has one, else
        // dormant.
        foreach (var (node, blocker, line) in links)
            line.Tint = node.IsUnlocked() ? look.Title
                : blocker.IsUnlocked() ? Colour.Lerp(Theme.Dormant, look.Title, .45f) : Theme.Dormant;
        if (centre == null) return;

        var points = centre.parentTree.ComputeAllocatedPoints();
        // 4 of 10 points give 0.4. Points count only once the blocker has a point itself. The
        // share may exceed 1, which just lights every rung, and Max prevents a division by zero.
        litShare = centre.unlocked ? 1 : centre.Blocker?.IsUnlocked() == true ? (float)points / Math.Max(centre.pointsRequirement, 1) : 0;
        if (gate == null) return;
        (gate.Active, gate.Label.Text) = (!centre.HasEnoughPointsInTree, $"{points}/{centre.pointsRequirement}");
    }
}
