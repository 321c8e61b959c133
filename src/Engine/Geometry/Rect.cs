namespace Vorniks.Engine;

/// <summary>
/// An axis-aligned rectangle. X and Y are its smallest coordinates: in the world, where y points up, the lower left corner.
/// </summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 min, Vector2 size) : this(min.X, min.Y, size.X, size.Y) { }

    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(Right, Top);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => Min + Size / 2;
    public float Right => X + Width;
    public float Top => Y + Height;
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public static Rect Around(Vector2 centre, Vector2 size) => new(centre - size / 2, size);
    public static Rect Between(Vector2 min, Vector2 max) => new(min, Vector2.Max(max - min, Vector2.Zero));

    public bool Contains(Vector2 point) => point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Top;
    public bool Overlaps(Rect other) => X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;
    public Rect Intersect(Rect other) => Between(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));
    public Rect Union(Rect other) => Between(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));
    public Rect Inside(Edges edges) => Between(Min + new Vector2(edges.Left, edges.Bottom), Max - new Vector2(edges.Right, edges.Top));
    public Rect Outside(Edges edges) => Between(Min - new Vector2(edges.Left, edges.Bottom), Max + new Vector2(edges.Right, edges.Top));

    /// <summary>The smallest axis-aligned rectangle that contains this one after the transform.</summary>
    public Rect Transformed(in Matrix3x2 by)
    {
        var size = new Vector2(
            MathF.Abs(by.M11) * Width + MathF.Abs(by.M21) * Height,
            MathF.Abs(by.M12) * Width + MathF.Abs(by.M22) * Height);
        return Around(Vector2.Transform(Centre, by), size);
    }
}
