/*
 * Places children side by side at widths that Plan works out for a given room. Measure and LineUp
 * share that plan, so the height is measured at the widths that the children get. Spare width goes
 * to growing children, or else is placed by Justify.
 */
namespace Vorniks.Engine;

/// <summary>
/// Lines up its children from left to right. Children that <see cref="Widget.Grow"/> share the width that the others leave. If there is too
/// little width, children whose width is not set are squeezed.
/// </summary>
public class Row : Arrangement
{
    protected override Vector2 Measure(float room)
    {
        var plan = Plan(room);
        var size = new Vector2(-Gap, 0);
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsInFlow: true } child) continue;
            var width = plan.WidthOf(child);
            // Measured at the planned width, because a squeezed child may need more height.
            var own = child.OuterSize(width);
            size = new(size.X + Math.Min(own.X, width) + Gap, Math.Max(size.Y, own.Y));
        }
        return Vector2.Max(size, Vector2.Zero);
    }

    private protected override void LineUp(Rect inner)
    {
        var plan = Plan(inner.Width);
        var left = inner.X + (plan.Shares > 0 ? 0 : Lead(plan.Spare));
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsInFlow: true } child) continue;
            var width = plan.WidthOf(child);
            child.PlaceIn(inner with { X = left, Width = width });
            left += width + Gap;
        }
    }

    private protected override Rect RoomOfHidden(Widget child, Rect inner) =>
        child.Grow > 0 ? inner : inner with { Width = child.OuterSize(inner.Width).X };

    Widths Plan(float room)
    {
        var spare = room + Gap;
        var shares = 0f;
        var soft = 0f;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget { IsInFlow: true } child) continue;
            var width = child.Grow > 0 ? 0 : child.OuterSize(room).X;
            spare = spare - width - Gap;
            shares += child.Grow;
            soft += child.Width == null ? width : 0;
        }
        // Only children without a set width give way. In a room of 290 with Gap 10, two of 200 are
        // 120 too wide, so the factor is 1 - 120 / 400 = 0.7 and each gets 140. If none can give
        // way, the factor stays 1 and the row overflows.
        return new(room, spare, shares, spare < 0 && soft > 0 ? Math.Max(0, 1 + spare / soft) : 1);
    }

    readonly record struct Widths(float Room, float Spare, float Shares, float Squeeze)
    {
        /// <summary>
        /// Growing children get no width when nothing is spare.
        /// </summary>
        public float WidthOf(Widget child) =>
            child.Grow > 0 ? Math.Max(0, Spare) * child.Grow / Shares : child.OuterSize(Room).X * (child.Width == null ? Squeeze : 1);
    }
}
