/*
 * Checks the size and the opacity with which a picture is drawn, not the values set on it. The
 * constructor puts one picture of 200 by 100 on the canvas, and Drawn renders the world into a
 * fresh list that must hold exactly that one quad. ShownSize then works the size in pixels out of
 * its corners.
 */
namespace Vorniks.Engine.Tests;

public sealed class PictureTests : OnACanvas
{
    static readonly Rect Whole = new(0, 0, 200, 100);

    readonly Picture picture;

    public PictureTests() => picture = Canvas.Add(new Picture(new("wide", new("wide", 200, 100, () => []), Whole, Whole.Size, Whole)));

    /// <summary>
    /// With both sizes given as 400 and the shape kept, the width allows a scale of 2 and the
    /// height one of 4. The smaller wins, which gives 400 by 200.
    /// </summary>
    [Theory]
    [InlineData(null, null, true, 200, 100)]
    [InlineData(400f, null, true, 400, 200)]
    [InlineData(null, 50f, true, 100, 50)]
    [InlineData(400f, 400f, true, 400, 200)]
    [InlineData(400f, 400f, false, 400, 400)]
    public void It_keeps_its_shape_unless_told_to_stretch(float? width, float? height, bool keepsAspect, int shownWidth, int shownHeight)
    {
        picture.Width = width;
        picture.Height = height;
        picture.KeepsAspect = keepsAspect;
        Assert.Equal(new(shownWidth, shownHeight), ShownSize());

        picture.SetNativeSize();
        Assert.Equal(Whole.Size, ShownSize());
    }

    [Fact]
    public void The_opacities_of_groups_multiply()
    {
        Canvas.Opacity = picture.Opacity = .5f;
        Assert.Equal(.25, Drawn().Corners[0].Colour.W, tolerance: .01);
    }

    Vector2 ShownSize()
    {
        var quad = Drawn();
        // Corners 0 and 2 lie opposite each other. Abs makes the result independent of which of
        // them is the lower or the left one.
        return Vector2.Round(Vector2.Abs(quad.Corners[2].Place - quad.Corners[0].Place) * Camera.PixelsPerUnit);
    }

    Quad Drawn()
    {
        var list = new DrawList();
        Game.World.Draw(list);
        list.Sort();
        Assert.Equal(1, list.Count);
        return list[0];
    }
}
