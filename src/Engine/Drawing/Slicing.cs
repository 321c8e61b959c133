using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>
/// Where the edges and slices of a sprite are drawn when it is stretched. Neighbouring slices share their lines, so no seam can open.
/// </summary>
struct Slicing
{
    public Lines Across;

    /// <summary>The lines from top to bottom. Their positions increase downwards, unlike y in the world.</summary>
    public Lines Down;

    public Slicing(Sprite sprite, Rect area)
    {
        var slice = sprite.Slice;
        var reach = sprite.Reach;
        var stored = sprite.Stored;
        var pixels = sprite.Pixels;
        Scale = sprite.IsSliced ? new(MarginScale(sprite, area.Size)) : area.Size / (sprite.Size - reach.Size);
        Parts = sprite.IsSliced ? 3 : 1;
        Across = Divide(new(area.X - reach.Left * Scale.X, area.Right + reach.Right * Scale.X), Scale.X,
            sprite.Size.X, new(slice.Left, sprite.Size.X - slice.Right), new(stored.X, stored.Right), new(pixels.X, pixels.Right));
        Down = Divide(new(-area.Top - reach.Top * Scale.Y, -area.Y + reach.Bottom * Scale.Y), Scale.Y,
            sprite.Size.Y, new(slice.Top, sprite.Size.Y - slice.Bottom), new(stored.Y, stored.Top), new(pixels.Y, pixels.Top));
    }

    /// <summary>The scale of the margins, or of the whole picture if it has none.</summary>
    public Vector2 Scale { get; }

    /// <summary>The number of slices along each axis.</summary>
    public int Parts { get; }

    /// <summary>
    /// Returns the scale of the margins. If there is too little room, all four shrink by the same factor, so that corners stay round.
    /// </summary>
    public static float MarginScale(Sprite sprite, Vector2 size)
    {
        var room = size / Vector2.Max(sprite.Slice.Size - sprite.Reach.Size, new(1e-3f));
        return Math.Min(1, Math.Min(room.X, room.Y));
    }

    readonly Lines Divide(Stretch drawn, float scale, float length, Stretch middle, Stretch stored, Stretch pixels)
    {
        var lines = new Lines();
        lines[0] = At(stored.From, isEnd: false);
        lines[Parts] = At(stored.To, isEnd: true);
        if (Parts == 1) return lines;
        lines[1] = At(Math.Clamp(middle.From, stored.From, stored.To), isEnd: false);
        lines[2] = At(Math.Clamp(middle.To, stored.From, stored.To), isEnd: true);
        return lines;

        Line At(float spot, bool isEnd)
        {
            var drawnMiddle = new Stretch(drawn.From + middle.From * scale, drawn.To - (length - middle.To) * scale);
            var place = isEnd && spot >= middle.To || spot > middle.To ? drawnMiddle.To + (spot - middle.To) * scale
                : spot <= middle.From ? drawn.From + spot * scale
                : middle.Map(spot, drawnMiddle);
            return new(place, stored.Map(spot, pixels));
        }
    }

    public readonly record struct Line(float Place, float Pixel);

    [InlineArray(4)]
    public struct Lines
    {
        Line first;
    }

    readonly record struct Stretch(float From, float To)
    {
        public float Map(float spot, Stretch onto) => float.Lerp(onto.From, onto.To, (spot - From) / (To - From));
    }
}
