namespace Vorniks;

// Places the hand and its words where they cover as little as possible of what the player may want to read or tap.
partial class Pointer
{
    // The cost of covering something is the covered area, in square units, times one of these weights. Touched is added to the area first,
    // because covering just a corner is enough to spoil a button.
    const float ButtonWeight = 3, WordsWeight = 12, FigureWeight = 1, OffScreenWeight = 40, Touched = .2f;

    // The extra cost if the hand does not come from the middle of the screen, and if the words are far from the hand.
    const float TurnCost = 1, DistanceCost = .2f;

    const float Step = .2f, Farthest = 11, AboveHand = HandLength / Camera.PixelsPerUnit;
    const int FramesToSettle = 20;

    /// <summary>The text of the undiscovered items in a list. It may be covered: it is in many rows, and nobody misses it.</summary>
    const string NotFound = "INVENTORY_NOT_FOUND";

    /// <summary>How wide the words may be before they wrap, in pixels.</summary>
    static readonly float[] Rooms = [UsualRoom, 480, 900, 1180];

    /// <summary>The areas that the hand covers when it comes from the upper right, relative to the fingertip, in world units.</summary>
    static readonly Rect[] Glove = [new(0, 0, .8f, .9f), new(.4f, .7f, 1.3f, 1.4f)];

    /// <summary>The places at which the search for room for the words starts: one beside the hand, and three above it.</summary>
    static readonly Vector2[] FirstSpots = [new(1.9f, .3f), new(0, AboveHand), new(-2.4f, AboveHand), new(3.8f, AboveHand)];

    readonly List<(Rect Area, float Weight)> needed = [];
    SceneObject? target;
    Rect? part;
    Vector2 side;
    int framesInPlace;

    /// <summary>Points at a target, and follows it until the hand is placed elsewhere.</summary>
    /// <param name="part">The part of the target to point at, in world coordinates; null for all of it.</param>
    public void PointAt(SceneObject target, Rect? part = null)
    {
        (this.target, this.part) = (target, part);
        if (framesInPlace == 0) Follow(target);
    }

    // The hand is hidden while a list scrolls or its target is out of view. It would cover what the player scrolls to see, and beside the
    // list it would point at something else.
    static bool GivesWayToScrolling(SceneObject target) =>
        ScrollView.AnyMoves || target.FindAbove<ScrollView>() is { } list && !list.WorldBounds.Contains(target.Position);

    // The hand appears once everything around it has stopped moving, and from then on stays on the same side of its target.
    void Follow(SceneObject target)
    {
        var area = part ?? (target as Widget)?.WorldBounds ?? new(target.Position, default);
        if (framesInPlace is 0 or FramesToSettle) FindPlace(target, area);
        Object.Position = TipAt(area, side);
        figure.Active = framesInPlace >= FramesToSettle;
        if (framesInPlace++ == FramesToSettle) figure.Pop(from: .2f);
    }

    // Near the edge of the target, so that the hand does not cover it.
    static Vector2 TipAt(Rect area, Vector2 side) =>
        area.Centre + side * Vector2.Clamp(area.Size / 2 - new Vector2(.1f), Vector2.Zero, new(1.2f, .4f));

    void FindPlace(SceneObject target, Rect area)
    {
        var screen = ScreenOf(target);
        needed.Clear();
        FindNeeded(screen, Camera.View);
        // Keep the place of the monster's health bar free, too: it may be hidden now, but it comes back with the next monster.
        if (screen == Scene.uiRoot && !Scene.IsHeaderShown) needed.Add((Scene.monsterHealthBarParent.WorldBounds, WordsWeight));

        var usual = new Vector2(area.Centre.X > 0 ? -1 : 1, area.Centre.Y > 0 ? -1 : 1);
        side = usual;
        var least = float.MaxValue;
        var place = new Vector2(0, AboveHand);
        var room = UsualRoom;
        foreach (var turn in (ReadOnlySpan<Vector2>)[new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)])
        {
            var (way, tip) = (usual * turn, TipAt(area, usual * turn));
            var cost = (turn.X < 0 ? TurnCost : 0) + (turn.Y < 0 ? TurnCost : 0);
            foreach (var part in Glove) cost += CostOfGlove(Seen(part, tip, way));
            if (!messageBubble.Active)
            {
                if (cost < least) (least, side) = (cost, way);
                continue;
            }
            foreach (var width in Rooms)
            {
                var size = speech.OuterSize(width) / Camera.PixelsPerUnit;
                foreach (var first in FirstSpots)
                    for (var distance = 0f; distance < Farthest; distance += Step)
                    {
                        var spot = first + new Vector2(0, distance);
                        var total = cost + DistanceCost * spot.LengthSquared();
                        if (total >= least) break;
                        var seen = Seen(new(spot, size), tip, way);
                        if (!Camera.View.Contains(seen.Min) || !Camera.View.Contains(seen.Max)) continue;
                        total += CostOf(seen);
                        if (total < least)
                        {
                            least = total;
                            side = way;
                            place = spot;
                            room = width;
                        }
                    }
            }
        }
        Object.Scale = side;
        PutWords(place, room);
    }

    static Rect Seen(Rect part, Vector2 tip, Vector2 way)
    {
        var (near, far) = (tip + part.Min * way, tip + part.Max * way);
        return Rect.Between(Vector2.Min(near, far), Vector2.Max(near, far));
    }

    float CostOfGlove(Rect place)
    {
        var shown = place.Intersect(Camera.View);
        return CostOf(place) + (place.Width * place.Height - shown.Width * shown.Height) * OffScreenWeight;
    }

    float CostOf(Rect place)
    {
        var cost = 0f;
        foreach (var (area, weight) in needed)
            if (area.Intersect(place) is { IsEmpty: false } covered) cost += (covered.Width * covered.Height + Touched) * weight;
        return cost;
    }

    // Only the target's own window counts: the player cannot reach what is behind it anyway.
    static SceneObject ScreenOf(SceneObject target)
    {
        var (root, screen) = (Scene.uiRoot, target);
        while (screen.Parent is { } above && above != root) screen = above;
        return screen is Window || screen != target && screen is TapArea ? screen : root;
    }

    static bool IsPassing(SceneObject branch) => branch == Scene.levelText.Object || branch == Scene.bossText
        || branch == Scene.messageCanvas || branch == Scene.damageTextRoot || branch == Scene.dialogBubble.Object;

    void FindNeeded(SceneObject branch, Rect view)
    {
        if (!branch.Active || branch.Opacity <= 0 || branch == Object || IsPassing(branch)) return;
        var weight = branch switch
        {
            Pressable => ButtonWeight,
            Label { Key: NotFound } => 0,
            Label { Text: not "" } => WordsWeight,
            SkeletonView => FigureWeight,
            _ => 0,
        };
        var area = branch switch
        {
            Widget widget => widget.WorldBounds,
            SkeletonView figure => figure.WorldBounds,
            _ => default,
        };
        if (weight > 0 && area.Overlaps(view)) needed.Add((area.Intersect(view), weight));
        if (branch is Widget { Masks: true }) view = view.Intersect(area);
        foreach (var child in branch.Children) FindNeeded(child, view);
    }
}
