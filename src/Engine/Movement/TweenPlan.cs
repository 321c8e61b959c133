/*
 * Holds what a tween changes and how it ends. TweenRun fills From through Read once the delay is
 * over, then calls Write with the eased share at each step, finally with 1.
 */
namespace Vorniks.Engine;

enum Tweened { Position, X, Y, Offset, Scale, Opacity, Rotation, Value }

/// <summary>Describes a tween. A single number, such as an opacity, is stored in both parts of a vector.</summary>
struct TweenPlan(Tweened what, Vector2 to, float seconds)
{
    public readonly Tweened What = what;
    public readonly Vector2 To = to;
    public readonly float Seconds = seconds;
    public Vector2 From;
    public Ease Ease;
    public float Delay;
    /// <summary>
    /// Call is cast from a more specific delegate type without a check, so Subject must stay the
    /// object it was paired with.
    /// </summary>
    public (object Subject, Action<object, float> Call) Setter;
    public (object Subject, Action<object>? Call) Ending;

    public readonly Vector2 Read(SceneObject target) => What switch
    {
        Tweened.Position or Tweened.X or Tweened.Y => target.Position,
        Tweened.Offset => ((Widget)target).Offset,
        Tweened.Scale => target.Scale,
        Tweened.Opacity => new(target.Opacity),
        Tweened.Rotation => new(target.Rotation),
        _ => From,
    };

    public readonly void Write(SceneObject target, float share)
    {
        // Back easings leave the range 0 to 1: from 2 to 4, a share of 1.1 gives 4.2. At 1, To is
        // used directly to avoid rounding.
        var value = share == 1 ? To : From + (To - From) * share;
        switch (What)
        {
            case Tweened.Position: target.Position = value; break;
            // Keeps the current Y, so a tween of that axis can run alongside.
            case Tweened.X: target.Position = target.Position with { X = value.X }; break;
            case Tweened.Y: target.Position = target.Position with { Y = value.Y }; break;
            case Tweened.Offset: ((Widget)target).Offset = value; break;
            case Tweened.Scale: target.Scale = value; break;
            case Tweened.Opacity: target.Opacity = Math.Clamp(value.X, 0, 1); break;
            case Tweened.Rotation: target.Rotation = value.X; break;
            case Tweened.Value: Setter.Call(Setter.Subject, value.X); break;
        }
    }
}
