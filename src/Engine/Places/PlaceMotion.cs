namespace Vorniks.Engine;

/// <summary>How one thing in a place moves. Large things move slowly and only a little, so as not to distract from the fight.</summary>
sealed class PlaceMotion
{
    /// <summary>In the drawing's units. The art tool cuts off moving things this far beyond the edge of a drawing.</summary>
    const float KeptOutside = 400;

    /// <summary>In square units. Only smaller things may go out for a moment, like a faulty neon tube.</summary>
    const float SignArea = 120_000;

    const float DipSeconds = .8f;

    readonly Kind kind;
    readonly Vector2 pivot;
    readonly float radius;
    readonly bool stutters;
    /// <summary>
    /// A number from 0 to 1 that differs for each thing, so that no two move in step. It is derived from the rectangle, so it uses up no
    /// random number.
    /// </summary>
    readonly float own;

    public PlaceMotion(string? motion, Rect bounds, Vector2 pivot, Vector2 drawingSize)
    {
        this.pivot = pivot;
        kind = Enum.TryParse(motion, ignoreCase: true, out Kind named) ? named : Kind.Still;
        radius = Math.Max(1, Vector2.Max(Vector2.Abs(bounds.Min - pivot), Vector2.Abs(bounds.Max - pivot)).Length());
        stutters = bounds.Width * bounds.Height < SignArea;
        own = Fraction(bounds.X * .0137 + bounds.Y * .0291 + bounds.Width * .0073);
        // The art tool has cut off rays that reach this far. A full turn would show their cut ends, so they only swing a little.
        var reach = Vector2.Max(-bounds.Min, bounds.Max) - drawingSize / 2;
        if (kind == Kind.Turn && Math.Max(reach.X, reach.Y) >= KeptOutside) kind = Kind.Sweep;
    }

    enum Kind { Still, Bob, Flicker, Drift, Rise, Swing, Turn, Sweep }

    public (Matrix3x2 Movement, float Opacity) At(double seconds) => kind switch
    {
        Kind.Bob => (Matrix3x2.CreateTranslation(0, 7 * Wave(seconds, 2)), 1),
        Kind.Flicker => (Matrix3x2.Identity, Flicker(seconds)),
        Kind.Drift => (Matrix3x2.CreateTranslation(64 * Wave(seconds, 20), 0), 1),
        Kind.Rise => Rise(Phase(seconds, 3)),
        Kind.Swing => (Matrix3x2.CreateRotation(Math.Min(.12f, 36 / radius) * Wave(seconds, 2.2f + radius / 300), pivot), 1),
        Kind.Turn => (Matrix3x2.CreateRotation(-MathF.Tau * Fraction(seconds / (3 + radius / 14)), pivot), 1),
        Kind.Sweep => (Matrix3x2.CreateRotation(220 / radius * Wave(seconds, 14), pivot), 1),
        _ => (Matrix3x2.Identity, 1),
    };

    static (Matrix3x2, float) Rise(float phase) =>
        (Matrix3x2.CreateTranslation(0, float.Lerp(-14, 46, phase)), Math.Min(1, 1.8f * MathF.Sin(phase * MathF.PI)));

    static float Fraction(double value) => (float)(value - Math.Floor(value));

    float Flicker(double seconds)
    {
        var isOut = stutters && Phase(seconds, 8) is < .008f or (> .02f and < .034f);
        // Mostly at full strength, because a sign that is dimmed for long looks grey. Large signs dip less often, because they catch the
        // eye.
        var period = stutters ? 1.7f : 4;
        var dip = Phase(seconds, period) * period / DipSeconds;
        return isOut ? .4f : dip < 1 ? 1 - .18f * MathF.Pow(MathF.Sin(MathF.PI * dip), 2) : 1;
    }

    float Wave(double seconds, float period) => MathF.Sin(MathF.Tau * Phase(seconds, period));

    float Phase(double seconds, float period) => Fraction(seconds / (period * (.85f + .3f * own)) + own * 7);
}
