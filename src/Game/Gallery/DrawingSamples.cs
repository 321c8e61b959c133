/*
 * Draws a fixed test picture straight into the draw list, with no child widgets. Each pass of the
 * loop adds one column of badges and coins and one full-width bar, and raises size, fill, skew,
 * brightness or opacity by a step.
 */
namespace Vorniks;

/// <summary>Every way in which a picture can be drawn, to check seams, edges and sharpness.</summary>
sealed class DrawingSamples : Widget
{
    [Sample("Drawing: slices, fills and blends")]
    static void Open() => Scenes.Root.Add(new Canvas { Children = [new DrawingSamples()] });

    protected override void OnDraw(DrawList list)
    {
        Sprite coin = Resources.Sprite("hud/coin")!, frame = Resources.Sprite("ui/bar_frame")!, bar = Resources.Sprite("ui/bar_fill_red")!;
        list.Rectangle(Bounds, Colour.Hex(0x8fc7e8), Colour.Hex(0x2a2140));
        for (var i = 0; i < 6; i++)
        {
            // `left` runs from -600 to 400, and `amount` grows with the square of `i`, from .02 to
            // .97, so the bars cover nearly empty and nearly full.
            var (left, amount) = (-600 + i * 200, .02f + i * i * .038f);
            list.Sprite(Resources.Sprite("ui/badge")!, new Rect(left, 900, 20 + i * 32, 20 + i * 32), Colour.White);
            list.Sprite(frame, new Rect(-600, 760 - i * 80, 1200, 52), Colour.White);
            list.Sprite(bar, new Rect(-596, 764 - i * 80, 1192, 44), Colour.White, i % 2 == 0 ? Fill.FromLeft : Fill.FromRight, amount);
            list.Sprite(coin, new Rect(left, 120, 180, 180), Colour.White, Fill.Clockwise, (i + .7f) / 6);
            list.Sprite(coin, new Rect(left, -100, 180, 180), Colour.White, (Fill)(i % 4), .6f);
            list.Sprite(coin, new Rect(left, -320, 24 + i * 30, 24 + i * 30), Colour.White);
            // Odd columns are mirrored by the negative first factor. The skew grows with `i`;
            // column 0 has none.
            list.Sprite(coin, new Matrix3x2(i % 2 == 0 ? 160 : -160, i * 12, i * 16, 160, left + 90, -460), Colour.White);
            // The colour factors run from 1 to 2, to show tints brighter than white.
            list.Sprite(coin, new Rect(left, -780, 180, 180), new Colour(1 + i * .2f, 1 + i * .2f, 1 + i * .2f));
            list.Sprite(coin, new Rect(left, -1000, 180, 180), Colour.White with { A = (i + 1) / 6f }, i < 3 ? Blend.Normal : Blend.Add);
        }
    }
}
