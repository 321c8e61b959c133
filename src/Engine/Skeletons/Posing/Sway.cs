namespace Vorniks.Engine;

/// <summary>Swings hair, ears and tails: a spring pulls a point after the tip of the bone, and the bone turns towards that point.</summary>
sealed class Sway(RestBone rest)
{
    const float Most = .5f; // radians

    readonly Vector2 tip = rest.Tip is [var x, var y] ? new(x, y) : Vector2.UnitX;
    Vector2 point;
    Vector2 speed;
    bool awake;

    public Matrix3x2 Swing(Matrix3x2 world, float seconds)
    {
        var joint = world.Translation;
        var end = Vector2.Transform(tip, world);
        if (!awake) (point, awake) = (end, true);
        Pull(end, seconds);

        Vector2 wanted = end - joint, now = point - joint;
        var angle = MathF.Atan2(wanted.X * now.Y - wanted.Y * now.X, Vector2.Dot(wanted, now));
        return world * Matrix3x2.CreateRotation(Math.Clamp(angle, -Most, Most), joint);
    }

    /// <summary>Moves the point in small steps, because a stiff spring would fly apart in a large one.</summary>
    void Pull(Vector2 end, float seconds)
    {
        var pace = rest.Speed * MathF.Tau;
        var steps = (int)MathF.Ceiling(seconds * 120);
        for (var i = 0; i < steps; i++)
        {
            speed += ((end - point) * pace * pace - speed * (2 * rest.Calm * pace)) * (seconds / steps);
            point += speed * (seconds / steps);
        }
    }
}
