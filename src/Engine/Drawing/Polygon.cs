using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>
/// A quad from which masks and fills cut pieces off. Cutting here, rather than on the graphics device, keeps a frame in one batch.
/// </summary>
struct Polygon
{
    public Room Corners;
    public int Count;

    /// <summary>An axis-aligned rectangle that shows these pixels.</summary>
    public Polygon(Vector2 lowerLeft, Vector2 upperRight, Rect pixels, Vector4 top, Vector4 bottom)
    {
        Corners[0] = new(new(lowerLeft.X, upperRight.Y), pixels.Min, top);
        Corners[1] = new(upperRight, new(pixels.Right, pixels.Y), top);
        Corners[2] = new(new(upperRight.X, lowerLeft.Y), pixels.Max, bottom);
        Corners[3] = new(lowerLeft, new(pixels.X, pixels.Top), bottom);
        Count = 4;
    }

    public Polygon(in FourCorners corners)
    {
        ((ReadOnlySpan<Corner>)corners).CopyTo(Corners);
        Count = 4;
    }

    /// <summary>How many quads it takes to draw the polygon.</summary>
    public readonly int Quads => (Count - 1) / 2;

    /// <summary>The quads fan out from the polygon's first corner; the last one may be a triangle.</summary>
    public readonly FourCorners Quad(int index)
    {
        var (quad, i) = (new FourCorners(), 2 * index + 1);
        quad[0] = Corners[0];
        quad[1] = Corners[i];
        quad[2] = Corners[i + 1];
        quad[3] = Corners[Math.Min(i + 2, Count - 1)];
        return quad;
    }

    public void Transform(in Matrix3x2 by)
    {
        for (var i = 0; i < Count; i++) Corners[i].Place = Vector2.Transform(Corners[i].Place, by);
    }

    public void Clip(Rect to)
    {
        Vector2 min = Corners[0].Place, max = min;
        for (var i = 1; i < Count; i++) (min, max) = (Vector2.Min(min, Corners[i].Place), Vector2.Max(max, Corners[i].Place));
        // Written this way round, the condition also treats NaN coordinates as outside.
        if (!(max.X > to.X && min.X < to.Right && max.Y > to.Y && min.Y < to.Top) || to.IsEmpty) Count = 0;
        if (min.X < to.X) Keep(to.Min, Vector2.UnitX);
        if (min.Y < to.Y) Keep(to.Min, Vector2.UnitY);
        if (max.X > to.Right) Keep(to.Max, -Vector2.UnitX);
        if (max.Y > to.Top) Keep(to.Max, -Vector2.UnitY);
    }

    /// <summary>Keeps the part on one side of a line.</summary>
    /// <param name="side">Perpendicular to the line, pointing to the side that is kept.</param>
    public void Keep(Vector2 through, Vector2 side)
    {
        var (old, count) = (Corners, Count);
        Count = 0;
        for (var i = 0; i < count && Count < Room.Length - 1; i++)
        {
            var (from, to) = (old[i], old[(i + 1) % count]);
            var (here, there) = (Vector2.Dot(from.Place - through, side), Vector2.Dot(to.Place - through, side));
            if (here >= 0) Corners[Count++] = from;
            if (here * there < 0) Corners[Count++] = Corner.Lerp(from, to, here / (here - there));
        }
    }

    /// <summary>
    /// Holds the corners. A quad has four, and each cut adds one at most: a mask cuts up to four times, and a fill up to twice.
    /// </summary>
    [InlineArray(Length)]
    public struct Room
    {
        public const int Length = 12;

        Corner first;
    }
}
