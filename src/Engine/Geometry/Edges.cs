namespace Vorniks.Engine;

/// <summary>
/// Distances from the four sides, such as a padding. Write 24 for all, (24, 12) for horizontal and vertical, or (left, top, right, bottom).
/// </summary>
public readonly record struct Edges(float Left = 0, float Top = 0, float Right = 0, float Bottom = 0)
{
    /// <summary>The sums of left and right, and of top and bottom.</summary>
    public Vector2 Size => new(Left + Right, Top + Bottom);

    public static implicit operator Edges(float all) => new(all, all, all, all);
    public static implicit operator Edges((float Across, float Down) e) => new(e.Across, e.Down, e.Across, e.Down);
    public static implicit operator Edges((float Left, float Top, float Right, float Bottom) e) => new(e.Left, e.Top, e.Right, e.Bottom);
}
