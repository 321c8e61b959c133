namespace Vorniks.Engine;

/// <summary>How a movement speeds up and slows down. "In" starts slowly, "Out" ends slowly; the default is linear.</summary>
public readonly record struct Ease
{
    readonly Shape shape;
    readonly Side side;

    Ease(Shape shape, Side side)
    {
        this.shape = shape;
        this.side = side;
        Overshoot = 1;
    }

    enum Shape : byte { Linear, Sine, Quad, Cubic, Expo, Back, Bounce, Elastic }

    enum Side : byte { In, Out, InOut }

    public static Ease Linear => default;

    public static Ease InSine => new(Shape.Sine, Side.In);
    public static Ease InOutSine => new(Shape.Sine, Side.InOut);
    public static Ease InQuad => new(Shape.Quad, Side.In);
    public static Ease OutQuad => new(Shape.Quad, Side.Out);
    public static Ease InOutQuad => new(Shape.Quad, Side.InOut);
    public static Ease InCubic => new(Shape.Cubic, Side.In);
    public static Ease OutCubic => new(Shape.Cubic, Side.Out);
    public static Ease InOutCubic => new(Shape.Cubic, Side.InOut);
    public static Ease InExpo => new(Shape.Expo, Side.In);
    public static Ease OutExpo => new(Shape.Expo, Side.Out);
    public static Ease InBack => new(Shape.Back, Side.In);
    public static Ease OutBack => new(Shape.Back, Side.Out);
    public static Ease OutBounce => new(Shape.Bounce, Side.Out);
    public static Ease OutElastic => new(Shape.Elastic, Side.Out);

    /// <summary>
    /// How far the "Back" easings overshoot: 1 is a tenth of the way. Write <c>Ease.InBack with { Overshoot = 1.5f }</c>.
    /// </summary>
    public float Overshoot { get; init; }

    /// <summary>Returns the fraction of the way for this fraction of the time: exactly 0 until the start, and 1 from the end on.</summary>
    public float At(float time) => time <= 0 ? 0 : time >= 1 ? 1 : side switch
    {
        Side.In => Rise(time),
        Side.Out => 1 - Rise(1 - time),
        _ => time < .5f ? Rise(2 * time) / 2 : 1 - Rise(2 - 2 * time) / 2,
    };

    float Rise(float t) => shape switch
    {
        Shape.Sine => 1 - float.CosPi(t / 2),
        Shape.Quad => t * t,
        Shape.Cubic => t * t * t,
        Shape.Expo => float.Exp2(10 * (t - 1)),
        Shape.Back => t * t * (t + 1.70158f * Overshoot * (t - 1)),
        Shape.Bounce => 1 - Bounce(1 - t),
        Shape.Elastic => float.Exp2(10 * (t - 1)) * float.CosPi((t - 1) / .15f),
        _ => t,
    };

    /// <summary>A fall and three bounces, each a quarter as high as the one before.</summary>
    static float Bounce(float t)
    {
        t *= 2.75f;
        var (peak, height) = t switch { < 1 => (0, 1), < 2 => (1.5f, .25f), < 2.5f => (2.25f, .0625f), _ => (2.625f, .015625f) };
        return 1 - height + (t - peak) * (t - peak);
    }
}
