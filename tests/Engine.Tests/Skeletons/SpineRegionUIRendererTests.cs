namespace Vorniks.Engine.Tests;

public sealed class SpineRegionUIRendererTests : OnACanvas
{
    static readonly PlacedPicture Gun = Rigs.Region("hero", "GUN", "weapon_fire_3")!;

    readonly SpineRegionUIRenderer renderer = new() { Width = 300, Height = 50, Tint = new(1, .5f, 0) };

    public SpineRegionUIRendererTests() => Canvas.Add(renderer);

    [Fact]
    public void Without_a_region_it_is_a_rectangle_in_its_colour()
    {
        var quad = Drawn();
        Assert.Equal((DrawList.BlankPicture, new Vector4(1, .5f, 0, 1)), (quad.Picture, quad.Corners[0].Colour));
        AssertSize(new(300, 50), quad);
    }

    [Fact]
    public void A_region_brings_its_size_or_is_stretched()
    {
        (renderer.autoSize, renderer.Region) = (false, Gun);
        AssertSize(new(300, 50), Drawn());

        (renderer.autoSize, renderer.Region) = (true, Gun);
        var quad = Drawn();
        AssertSize(new Vector2(Gun.Width, Gun.Height) * Camera.PixelsPerUnit, quad);
        Assert.Equal(Resources.Sprite(Gun.File!)!.Pixels, quad.Picture.Pixels);
    }

    /// <summary>Checks the size of the quad, whose centre is in the middle of the canvas.</summary>
    static void AssertSize(Vector2 pixels, in Quad quad)
    {
        var (expected, actual) = (Rect.Around(Vector2.Zero, pixels / Camera.PixelsPerUnit), quad.Bounds);
        Assert.True(Vector2.Distance(expected.Min, actual.Min) + Vector2.Distance(expected.Max, actual.Max) < .01f, $"{actual}");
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
