/*
 * Checks the pictures made for letters and the quads that labels draw with them. Quads draws the
 * world into the shared list, sorts it and returns the quads in painting order, so tests can index
 * them: with an outline, the ink of the letters comes first and the fills follow. Corners 0 and 2
 * are opposite, so their mean is the middle of a quad.
 */
namespace Vorniks.Engine.Tests;

public sealed class LetterPaintingTests : TextTest
{
    readonly DrawList list = new();

    static GlyphPictures Pictures => Shared.Made<GlyphPictures>();

    [Fact]
    public void An_outline_is_round_and_drops()
    {
        var dot = new GlyphBitmap(-1, -1, 3, 3);
        // Index 4 is the middle of the 3 × 3 picture, which starts at (-1, -1), so the one inked
        // pixel lies at (0, 0).
        dot.Coverage[4] = 255;
        var thick = dot.Thickened(radius: 10, drop: 4);
        // Finds a pixel by its place relative to the dot, with y growing downwards. An x outside
        // the picture would read from another row.
        int At(int x, int y) => thick.Coverage[(y - thick.Top) * thick.Width + x - thick.Left];

        // (-7, -7) is 9.9 from the dot and inside the radius; (-8, -8) is 11.3 away and outside.
        // The drop stretches the shape down to y = 14 and keeps its sides full at (10, 4).
        Assert.Equal([255, 255, 255, 255, 255], new[] { At(10, 0), At(0, -10), At(-7, -7), At(0, 14), At(10, 4) });
        Assert.Equal([0, 0, 0, 0], new[] { At(11, 0), At(0, -11), At(-8, -8), At(0, 15) });
        // At a distance of 10.6 the edge runs through the pixel, which must be partly covered.
        Assert.InRange(At(7, -8), 1, 254);
    }

    [Fact]
    public void All_ink_lies_beneath_all_fills()
    {
        Canvas.Add(new Label(Title with { OutlineColour = Colour.Black }) { Text = "A B\nC" });
        // Three letters give six quads, as the space and the line break draw nothing. The red
        // channel tells black ink, 0, from white fill, 1.
        Assert.Equal([0, 0, 0, 1, 1, 1], Quads().Select(quad => quad.Corners[0].Colour.X));
    }

    [Theory]
    [InlineData(TextAlign.Left, VerticalAlign.Top, -1, 1)]
    [InlineData(TextAlign.Centre, VerticalAlign.Middle, 0, 0)]
    [InlineData(TextAlign.Right, VerticalAlign.Bottom, 1, -1)]
    public void Stands_where_it_is_aligned(TextAlign across, VerticalAlign down, int x, int y)
    {
        var label = Canvas.Add(new Label(Title) { Text = "H", Align = across, VerticalAlign = down, Padding = 20 });
        var ink = Quads()[0].Corners;
        // The free room is the label less 20 of padding on both sides and less the text; the
        // letter moves half of it from the middle. The signs x and y give the direction, with y
        // growing upwards.
        var expected = (label.Size - new Vector2(40) - SizeOf("H")) / 2 * new Vector2(x, y);
        Assert.InRange(Vector2.Distance(expected, (ink[0].Place + ink[2].Place) / 2 * Camera.PixelsPerUnit), 0, 2);
    }

    [Fact]
    public void An_animation_repaints_no_letter()
    {
        var label = Canvas.Add(new Label(Title with { TopColour = Colour.Black }) { Text = "48.2K" });
        var pictures = Quads().Select(quad => quad.Picture).ToHashSet();
        for (var scale = .05f; scale < 1.6f; scale += .05f)
        {
            (label.Scale, label.Rotation) = (new(scale), scale * 20);
            // A picture outside the first set would mean that a letter was painted anew for some
            // scale or angle.
            Assert.Subset(pictures, Quads().Select(quad => quad.Picture).ToHashSet());
        }
    }

    [Fact]
    public void Letters_follow_the_window_and_stay_in_place()
    {
        Canvas.Add(new Label(Title) { Text = "H" });
        list.PixelsPerWorldUnit = 42;
        var small = Quads()[1];
        list.PixelsPerWorldUnit = 200;
        var large = Quads()[1];
        // The window has 200 / 42 ≈ 4.8 times the pixels per unit, so the letter needs a larger
        // picture, not the small one stretched.
        Assert.True(large.Picture.Pixels.Height > small.Picture.Pixels.Height * 3);
        Assert.InRange(Vector2.Distance(small.Corners[0].Place, large.Corners[0].Place), 0, .04f);
    }

    [Fact]
    public void Warmed_letters_are_ready()
    {
        Texts.WarmUp([Title]);
        var label = Canvas.Add(new Label(Title) { Text = "." });
        Quads();
        SpinWait.SpinUntil(() => Pictures.WarmUp.Painting.IsCompleted);
        Quads();
        var warmed = Pictures.Count;
        label.Text = "Quick brown fox, 100%!";
        Quads();
        // The count stays the same only if the letters of the new text had been painted
        // beforehand.
        Assert.Equal(warmed, Pictures.Count);
    }

    /// <summary>
    /// The outer mirror moves the label from +300 to -300, which is 3 world units to the left; the
    /// label's own mirror turns it in place. Two mirrors cancel out, so the text reads forwards
    /// again.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, -1, false)]
    [InlineData(-1, -1, -1, true)]
    [InlineData(1, 1, 1, true)]
    public void Mirrored_text_is_hit_where_it_shows_and_a_second_mirror_makes_it_readable(int outer, int own, int side, bool readsForwards)
    {
        var taps = 0;
        var label = new Label(Title) { Text = "HI", Anchor = Anchor.Centre, Offset = new(300, 0), Scale = new(own, 1) };
        label.Clicked = _ => taps++;
        Canvas.Add(new Widget { Scale = new(outer, 1), Children = [label] });

        var middles = Quads()[^2..].Select(quad => (quad.Corners[0].Place + quad.Corners[2].Place) / 2).ToArray();
        Assert.Equal(readsForwards, middles[0].X < middles[1].X);
        Assert.All(middles, middle => Assert.Equal(side * 3, middle.X, tolerance: .3));
        Game.Tap(middles[0]);
        // The same spot on the other side must miss, which leaves one tap.
        Game.Tap(-middles[0]);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Each_struck_line_gets_a_bar_over_its_letters()
    {
        var label = Canvas.Add(new Label(Title) { Text = "1000\n\n5" });
        var letters = Quads().Length;
        label.Struck = true;
        // Bars come after the letters. The empty middle line gets none, so two widths are
        // expected.
        var widths = Quads()[letters..].Select(bar => Math.Abs(bar.Corners[2].Place.X - bar.Corners[0].Place.X) * Camera.PixelsPerUnit);
        Assert.Equal([SizeOf("1000").X, SizeOf("5").X], widths, (float a, float b) => Math.Abs(a - b) < 12);
    }

    /// <summary>
    /// The tests compare counts between calls, so they need Draw to start the list afresh rather
    /// than add to it.
    /// </summary>
    Quad[] Quads()
    {
        Game.World.Draw(list);
        list.Sort();
        return [.. Enumerable.Range(0, list.Count).Select(i => list[i])];
    }
}
