/*
 * Stacks children downwards, where y grows upwards, so each child starts from the top edge left by
 * the one before. Measure adds up the children's own heights; LineUp instead gives growing
 * children a share of what the others leave.
 */
namespace Vorniks.Engine;

/// <summary>
/// Lines up its children from top to bottom. Children that <see cref="Widget.Grow"/> share the height that the others leave.
/// </summary>
public class Column : Arrangement
{
    protected override Vector2 Measure(float room)
    {
        // Starting at -Gap cancels the one gap too many: heights 50 and 30 with Gap 10 give 90.
        var size = new Vector2(0, -Gap);
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsInFlow: true } child) continue;
            var own = child.OuterSize(room);
            size = new(Math.Max(size.X, own.X), size.Y + own.Y + Gap);
        }
        return Vector2.Max(size, Vector2.Zero);
    }

    private protected override void LineUp(Rect inner)
    {
        // In a height of 190 with Gap 10, a child of 50 and two that grow by 1 and 3 leave 120 to
        // share: 30 and 90.
        var (spare, shares) = (inner.Height + Gap, 0f);
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsInFlow: true } child) continue;
            spare -= Gap + (child.Grow > 0 ? 0 : child.OuterSize(inner.Width).Y);
            shares += child.Grow;
        }
        var top = inner.Top - (shares > 0 ? 0 : Lead(spare));
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsInFlow: true } child) continue;
            var height = child.Grow > 0 ? Math.Max(0, spare) * child.Grow / shares : child.OuterSize(inner.Width).Y;
            child.PlaceIn(new(inner.X, top - height, inner.Width, height));
            top -= height + Gap;
        }
    }

    private protected override Rect RoomOfHidden(Widget child, Rect inner) =>
        child.Grow > 0 ? inner : inner with { Height = child.OuterSize(inner.Width).Y };
}
