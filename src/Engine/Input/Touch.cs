namespace Vorniks.Engine;

/// <summary>The state of one finger, or of the mouse, at one moment. Points are in world units.</summary>
/// <param name="Start">Where the finger went down.</param>
/// <param name="Delta">How far the finger has moved since the handler was last called.</param>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Start, Vector2 Delta = default)
{
    public Vector2 Travel => Position - Start;
    public bool IsSteep => MathF.Abs(Travel.X) < MathF.Abs(Travel.Y);
}
