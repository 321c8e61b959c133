namespace Vorniks;

/// <summary>One coin or picture of a dropped reward. It is thrown up, bounces, comes to rest, and is pulled into its counter.</summary>
public abstract class Loot(Sprite? sprite) : SpriteView(sprite)
{
    public const float FallSeconds = .95f, FlightSeconds = .85f;

    /// <summary>Seconds between the take-off of the first coin of a spray and that of the last.</summary>
    const float StreamSeconds = .3f;

    /// <summary>In world units: how far from the middle loot may land, how wide a spray fans out, and how deep the ground is.</summary>
    const float FieldReach = 5.7f, FanReach = 2.8f, GroundDepth = .3f;

    /// <summary>Fractions of the fall after which the loot touches the ground for the first and for the second time.</summary>
    const float FirstTouch = .62f, SecondTouch = .87f;

    Vector2 start, rest;
    Bezier flight;
    float height, duration, delay, tumble;

    public bool HasArrived { get; private set; }

    /// <summary>The scale at which the loot has its normal size.</summary>
    protected float FullScale { get; init; }

    /// <summary>How far the loot's centre is above the ground when it rests there, in world units.</summary>
    protected float Radius { get; init; }

    /// <param name="side">Where in the spray it lands, from -1 for the left end to 1 for the right.</param>
    public void Throw(Vector2 from, Vector2 ground, float side, float force)
    {
        var reach = FanReach * force;
        var middle = Math.Clamp(float.Lerp(ground.X, from.X, .5f), reach - FieldReach, FieldReach - reach);
        (start, rest) = (from, new(middle + side * reach, ground.Y + Radius + Chance.Looks.Range(-GroundDepth, GroundDepth)));

        // The longer the way down, the higher the arc must be for the loot to rise at all.
        height = Chance.Looks.Range(2.2f, 4.6f) * force + Math.Abs(start.Y - rest.Y) * .25f;
        duration = FallSeconds * Chance.Looks.Range(.78f, 1);
        tumble = Chance.Looks.Range(-1f, 1f);
        Active = true;
        Fall(0);
    }

    public void Fall(float seconds)
    {
        var share = Math.Min(1, seconds / duration);
        var (hop, hopHeight) = share switch
        {
            < FirstTouch => (share / FirstTouch, height),
            < SecondTouch => ((share - FirstTouch) / (SecondTouch - FirstTouch), height * .2f),
            _ => ((share - SecondTouch) / (1 - SecondTouch), height * .06f),
        };
        var floor = float.Lerp(start.Y, rest.Y, Math.Min(1, share / FirstTouch));
        Position = new(float.Lerp(start.X, rest.X, Ease.OutCubic.At(share)), floor + 4 * hopHeight * hop * (1 - hop));
        Rotation = tumble * 200 * (1 - Ease.OutQuad.At(share));

        var squash = .3f * Math.Max(0, 1 - Math.Abs(share - FirstTouch) / .05f);
        Scale = FullScale * float.Lerp(.35f, 1, Ease.OutBack.At(share * 4)) * new Vector2(1 + squash, 1 - squash);

        // Loot in the air cannot be picked up, and must not block a shot at the monster.
        IgnoresPointer = seconds < FallSeconds;
    }

    /// <param name="turn">The loot's position among the <paramref name="count"/> pieces that take off one after another, from 0.</param>
    public void Send(Vector2 from, Vector2 counter, int turn, int count)
    {
        (delay, duration) = count > 1 ? (StreamSeconds * turn / (count - 1), FlightSeconds - StreamSeconds) : (0, FlightSeconds);
        var swing = new Vector2(MathF.CopySign(Chance.Looks.Range(.6f, 2.2f), from.X - counter.X), Chance.Looks.Range(2f, 4f));
        var pull = Vector2.Clamp(from + swing, new(-FieldReach, float.MinValue), new(FieldReach, float.MaxValue));
        flight = new(from, pull, Vector2.Lerp(counter, from, .35f), counter);
        (Active, IgnoresPointer) = (true, true);
        Fly(0);
    }

    public void Fly(float seconds)
    {
        var share = Math.Clamp((seconds - delay) / duration, 0, 1);
        HasArrived = share >= 1;

        // The flight starts with a jump, so that a tap has an effect at once, and then gathers speed.
        Position = flight.At(.3f * share + .7f * share * share);
        var swell = 1 + .25f * MathF.Sin(MathF.PI * Math.Min(1, seconds * 4));
        (Scale, Rotation) = (new(HasArrived ? 0 : FullScale * swell * float.Lerp(1, .65f, Ease.InQuad.At(share))), 0);
    }
}
