namespace Vorniks.Engine;

partial class DrawList
{
    const int MostHalvings = 4;

    /// <summary>
    /// Screen pixels per picture pixel. Up to this scale the picture looks sharp; above it, its <see cref="Sprite.CloseUp"/> is drawn
    /// instead.
    /// </summary>
    const float SharpScale = .85f;

    /// <summary>
    /// Stretches the whole picture over the rectangle. The margins of a sliced picture keep their size; its shadow and outline may extend
    /// beyond the rectangle.
    /// </summary>
    public void Sprite(Sprite sprite, Rect area, Colour tint, Blend blend = Blend.Normal) => Stretch(sprite, area, tint, blend, []);

    /// <summary>
    /// Draws the picture, without the empty edges that are not stored, over a square of size 1, centred on the origin and transformed by
    /// <paramref name="frame"/>.
    /// </summary>
    public void Sprite(Sprite sprite, in Matrix3x2 frame, Colour tint, Blend blend = Blend.Normal)
    {
        var size = SizeOf(frame);
        sprite = Sharp(sprite, size);
        var picture = CutoutOf(sprite, size);
        var colour = Premultiplied(tint, blend);
        var shape = new Polygon(new(-.5f), new(.5f), sprite.Pixels, colour, colour);
        shape.Transform(frame);
        Add(ref shape, picture);
        if (Surplus(tint) is { } surplus) Sprite(sprite, frame, surplus, Blend.Add);
    }

    /// <summary>
    /// Shows only a fraction, from 0 to 1, of the stretched picture. A sliced picture gets shorter instead of being cut, and so keeps its
    /// round end.
    /// </summary>
    public void Sprite(Sprite sprite, Rect area, Colour tint, Fill fill, float amount)
    {
        if (!(amount > 0)) return;
        if (amount >= 1) Sprite(sprite, area, tint);
        else if (fill == Fill.Clockwise) Sweep(sprite, area, tint, amount);
        else Bar(sprite, area, tint, fill, amount);
    }

    /// <summary>
    /// Draws nothing, but prepares the picture at this size, so that many pictures can later appear at once without a hitch.
    /// </summary>
    public void Expect(Sprite sprite, in Matrix3x2 frame) => Expected.Add(CutoutOf(Sharp(sprite, SizeOf(frame)), SizeOf(frame)));

    static Vector2 SizeOf(in Matrix3x2 frame) =>
        new(new Vector2(frame.M11, frame.M12).Length(), new Vector2(frame.M21, frame.M22).Length());

    void Sweep(Sprite sprite, Rect area, Colour tint, float amount)
    {
        var (sin, cos) = float.SinCos(amount * MathF.Tau);
        Cut right = new(area.Centre, Vector2.UnitX), left = new(area.Centre, -Vector2.UnitX), hand = new(area.Centre, new(-cos, sin));
        if (amount > .5f) Stretch(sprite, area, tint, Blend.Normal, [right]);
        Stretch(sprite, area, tint, Blend.Normal, [amount > .5f ? left : right, hand]);
    }

    void Bar(Sprite sprite, Rect area, Colour tint, Fill fill, float amount)
    {
        var (start, along) = fill switch
        {
            Fill.FromLeft => (area.Min, Vector2.UnitX),
            Fill.FromRight => (area.Max, -Vector2.UnitX),
            Fill.FromBottom => (area.Min, Vector2.UnitY),
            _ => (area.Max, -Vector2.UnitY),
        };
        var axis = Vector2.Abs(along);
        var whole = Vector2.Dot(area.Size, axis);
        var shown = whole * amount;
        // A sliced bar cannot get shorter than its two ends; below that length, it is cut like any other.
        var ends = Vector2.Dot(sprite.Slice.Size - sprite.Reach.Size, axis) * Slicing.MarginScale(sprite, area.Size);
        var drawn = sprite.IsSliced ? Math.Min(whole, Math.Max(shown, ends)) : whole;
        var size = area.Size - axis * (whole - drawn);
        var bar = new Rect(along == axis ? start : start - size, size);
        Stretch(sprite, bar, tint, Blend.Normal, drawn > shown ? [new(start + along * shown, -along)] : []);
    }

    void Stretch(Sprite sprite, Rect area, Colour tint, Blend blend, ReadOnlySpan<Cut> cuts)
    {
        if (area.IsEmpty || sprite.Stored.IsEmpty) return;
        if (sprite.CloseUp != null) sprite = Sharp(sprite, sprite.Stored.Size * area.Size / sprite.Size);
        var slicing = new Slicing(sprite, area);
        var picture = CutoutOf(sprite, sprite.Stored.Size * slicing.Scale);
        var colour = Premultiplied(tint, blend);
        for (var row = 0; row < slicing.Parts; row++)
            for (var column = 0; column < slicing.Parts; column++)
            {
                var (left, right) = (slicing.Across[column], slicing.Across[column + 1]);
                var (top, bottom) = (slicing.Down[row], slicing.Down[row + 1]);
                if (right.Place <= left.Place || bottom.Place <= top.Place) continue;
                var pixels = new Rect(left.Pixel, top.Pixel, right.Pixel - left.Pixel, bottom.Pixel - top.Pixel);
                var shape = new Polygon(new(left.Place, -bottom.Place), new(right.Place, -top.Place), pixels, colour, colour);
                foreach (var cut in cuts) shape.Keep(cut.Through, cut.Side);
                Add(ref shape, picture);
            }
        if (Surplus(tint) is { } surplus) Stretch(sprite, area, surplus, Blend.Add, cuts);
    }

    Sprite Sharp(Sprite sprite, Vector2 size)
    {
        if (sprite.CloseUp is not { } closeUp || ScaleOf(sprite, size) <= SharpScale) return sprite;
        return LateTextures?.IsInTime(closeUp.Texture) == false ? sprite : closeUp;
    }

    Cutout CutoutOf(Sprite sprite, Vector2 size) => new(sprite.Texture, sprite.Pixels, HalvingsAt(ScaleOf(sprite, size)), State.Grey);

    /// <param name="size">The size at which the picture is drawn, without the empty edges that are not stored.</param>
    float ScaleOf(Sprite sprite, Vector2 size)
    {
        var scale = size * SizeOf(State.Transform) * PixelsPerWorldUnit / sprite.Pixels.Size;
        return Math.Max(scale.X, scale.Y);
    }

    /// <summary>
    /// Returns how often to halve the picture before it is drawn: a linear filter only stays smooth down to a little over half the size.
    /// </summary>
    /// <param name="scale">Screen pixels per picture pixel.</param>
    internal static int HalvingsAt(float scale) => Math.Clamp(MathF.ILogB(1.1f / scale), 0, MostHalvings);

    /// <summary>
    /// Returns the part of the tint that is above 1, or null. The picture is drawn again in that colour, as added light: this is how a
    /// monster flashes when it is hit.
    /// </summary>
    static Colour? Surplus(Colour tint) => tint.R > 1 || tint.G > 1 || tint.B > 1
        ? new(Math.Clamp(tint.R - 1, 0, 1), Math.Clamp(tint.G - 1, 0, 1), Math.Clamp(tint.B - 1, 0, 1), tint.A)
        : null;

    readonly record struct Cut(Vector2 Through, Vector2 Side);
}
