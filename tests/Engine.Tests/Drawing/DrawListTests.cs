namespace Vorniks.Engine.Tests;

public sealed class DrawListTests : WorldTest
{
    static readonly Texture Page = new("page", 256, 256, () => new byte[256 * 256 * 4]);
    static readonly Sprite Plain = new("plain", Page, new(10, 20, 100, 100), new(100, 100), new(0, 0, 100, 100));
    static readonly Sprite Frame = Plain with { Slice = (30, 20, 30, 40), Reach = (5, 5, 5, 10) };

    readonly DrawList list = new() { State = DrawState.Root with { Clip = Rect.Around(default, new(4000)) } };

    [Fact]
    public void Far_planes_come_first_and_each_plane_keeps_its_order()
    {
        float[] planes = [0, 5, -1, 0, -0f, 5, -3];
        for (var i = 0; i < planes.Length; i++)
        {
            list.State = list.State with { Z = planes[i] };
            list.Rectangle(new(i, 0, 1, 1), Colour.White);
        }
        Assert.Equal([1, 5, 0, 3, 4, 2, 6], Quads().Select(quad => quad.Corners[0].Place.X));
    }

    [Fact]
    public void Empty_edges_take_their_room_and_the_picture_stands_upright()
    {
        list.Sprite(Plain with { Size = new(200, 200), Stored = new(20, 10, 100, 100) }, new Rect(0, 0, 400, 400), Colour.White);
        var quad = Assert.Single(Quads());
        AssertNear(new(40, 380), quad.Corners[0].Place);
        AssertNear(new(10, 20), quad.Corners[0].Pixel);
        AssertNear(new(240, 180), quad.Corners[2].Place);
        AssertNear(new(110, 120), quad.Corners[2].Pixel);
    }

    [Theory]
    [InlineData(400, 300, new float[] { -5, 25, 375, 405 }, new float[] { -10, 30, 285, 305 })]
    [InlineData(25, 300, new[] { -2.5f, 12.5f, 27.5f }, new[] { -5, 15, 292.5f, 302.5f })]
    public void Slices_keep_their_margins_while_there_is_room_and_share_their_lines(int width, int height, float[] across, float[] up)
    {
        list.Sprite(Frame, new Rect(0, 0, width, height), Colour.White);
        Assert.Equal(across, Corners().Select(corner => corner.Place.X).Distinct().Order());
        Assert.Equal(up, Corners().Select(corner => corner.Place.Y).Distinct().Order());
        Assert.Equal((across[^1] - across[0]) * (up[^1] - up[0]), Area(), .1);
    }

    [Theory]
    [InlineData(Fill.FromLeft, .25f, 0, 0, 25, 100)]
    [InlineData(Fill.FromRight, .25f, 75, 0, 100, 100)]
    [InlineData(Fill.FromBottom, .25f, 0, 0, 100, 25)]
    [InlineData(Fill.FromTop, .25f, 0, 75, 100, 100)]
    [InlineData(Fill.Clockwise, .125f, 50, 50, 100, 100)]
    [InlineData(Fill.Clockwise, .5f, 50, 0, 100, 100)]
    [InlineData(Fill.Clockwise, .875f, 0, 0, 100, 100)]
    public void A_fill_shows_its_share_and_does_not_squeeze_it(Fill fill, float amount, int left, int bottom, int right, int top)
    {
        list.Sprite(Plain, new Rect(0, 0, 100, 100), Colour.White, fill, amount);
        Assert.Equal(10_000 * amount, Area(), .1);
        AssertNear(new(left, bottom), Corners().Select(corner => corner.Place).Aggregate(Vector2.Min));
        AssertNear(new(right, top), Corners().Select(corner => corner.Place).Aggregate(Vector2.Max));
        Assert.All(Corners(), corner => AssertNear(new(10 + corner.Place.X, 120 - corner.Place.Y), corner.Pixel));
    }

    [Theory]
    [InlineData(.5f, 110)]
    [InlineData(.02f, 40)]
    public void A_sliced_bar_keeps_its_end_until_it_is_too_short_for_it(float amount, int lastPixel)
    {
        list.Sprite(Plain with { Slice = 30 }, new Rect(0, 0, 1500, 100), Colour.White, Fill.FromLeft, amount);
        var tip = Corners().MaxBy(corner => corner.Place.X);
        AssertNear(new(1500 * amount, lastPixel), new(tip.Place.X, tip.Pixel.X));
    }

    [Fact]
    public void A_mask_cuts_a_turned_and_mirrored_picture()
    {
        var mirroredAndTurned = Matrix3x2.CreateScale(-1, 1) * Matrix3x2.CreateRotation(MathF.PI / 4);
        list.State = list.State with { Transform = mirroredAndTurned, Clip = new(-50, -50, 100, 100) };
        list.Sprite(Plain, Matrix3x2.CreateScale(100), Colour.White);
        list.Sprite(Plain, new Rect(500, 0, 100, 100), Colour.White);
        list.Sprite(Plain, Matrix3x2.CreateScale(float.NaN), Colour.White);
        var octagon = 2 * (MathF.Sqrt(2) - 1) * 10_000;
        Assert.Equal(octagon, Area(), .1);
    }

    [Fact]
    public void Colours_are_premultiplied_and_what_is_above_one_is_added()
    {
        list.State = list.State with { Opacity = .5f };
        list.Sprite(Plain, Matrix3x2.Identity, new Colour(2, 1, .5f));
        list.Sprite(Plain, Matrix3x2.Identity, Colour.White, Blend.Add);
        list.Sprite(Plain, Matrix3x2.Identity, Colour.Clear);
        Assert.Equal([new(.5f, .5f, .25f, .5f), new(.5f, 0, 0, 0), new(.5f, .5f, .5f, 0)], Quads().Select(quad => quad.Corners[0].Colour));
    }

    [Fact]
    public void Drawing_makes_no_garbage() => AssertNoGarbage(() =>
    {
        list.Clear();
        for (var i = 0; i < 20; i++)
        {
            list.State = list.State with { Z = i % 3, Clip = new(0, 0, 150, 150) };
            list.Sprite(Frame, new Rect(0, 0, 200, 200), new Colour(2, 2, 2), (Fill)(i % 5), .7f);
        }
        list.Sort();
    });

    Quad[] Quads()
    {
        list.Sort();
        return [.. Enumerable.Range(0, list.Count).Select(i => list[i])];
    }

    IEnumerable<Corner> Corners() => Quads().SelectMany(quad => Enumerable.Range(0, 4).Select(i => quad.Corners[i]));

    float Area() => Quads().Sum(quad =>
    {
        var (one, other) = (quad.Corners[2].Place - quad.Corners[0].Place, quad.Corners[3].Place - quad.Corners[1].Place);
        return MathF.Abs(one.X * other.Y - one.Y * other.X) / 2;
    });
}
