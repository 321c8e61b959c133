namespace Vorniks.Engine;

/// <summary>One finger, or the mouse, at one moment. Points are in world units.</summary>
/// <param name="Start">Where it went down.</param>
/// <param name="Delta">How far it has moved since its handler last heard of it.</param>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Start, Vector2 Delta = default)
{
    public Vector2 Travel => Position - Start;
    public bool IsSteep => MathF.Abs(Travel.X) < MathF.Abs(Travel.Y);
}
