namespace Vorniks.Engine.Tests;

public sealed class PlaceViewTests : WorldTest
{
    readonly Canvas canvas;
    readonly DrawList list = new();

    public PlaceViewTests() => canvas = Scenes.Root.Add(new Canvas());

    [Fact]
    public void Every_layered_drawing_loads_and_draws()
    {
        var view = canvas.Add(new PlaceView());
        foreach (var path in new[] { "places", "adverts", "events", "news", "offers", "story" }.SelectMany(PlaceView.In))
        {
            view.Path = path;
            Assert.NotEmpty(Corners());
            Assert.Equal(view.Layers, view.Stage.Children);
        }
    }

    [Fact]
    public void It_covers_a_rectangle_of_another_shape_and_stays_inside()
    {
        var view = canvas.Add(new PlaceView("places/BACK-alley") { Width = 1000, Height = 300 });
        var corners = Corners();
        AssertNear(view.WorldBounds.Min, corners.Aggregate(Vector2.Min));
        AssertNear(view.WorldBounds.Max, corners.Aggregate(Vector2.Max));
    }

    [Fact]
    public void Things_move_with_time_and_without_garbage()
    {
        canvas.Add(new PlaceView("places/back-alley"));
        var before = Corners();
        game.Play(seconds: 1);
        Assert.NotEqual(before, Corners());
        AssertNoGarbage(() => game.World.Draw(list));
    }

    [Fact]
    public void An_actor_grows_from_its_own_middle()
    {
        var view = canvas.Add(new PlaceView("story/intro_1"));
        var actor = view.Layer("actor_4")!;
        foreach (var layer in view.Layers) layer.Active = layer == actor;
        actor.Scale = new(.001f);
        Assert.All(Corners(), corner => AssertNear(actor.Home / Camera.PixelsPerUnit, corner, .01f));
    }

    [Fact]
    public void A_missing_place_is_named_and_shows_nothing()
    {
        canvas.Add(new PlaceView("places/nowhere"));
        Assert.Empty(Corners());
        AssertOneError("places/nowhere");
    }

    List<Vector2> Corners()
    {
        game.World.Draw(list);
        list.Sort();
        return [.. Enumerable.Range(0, list.Count * 4).Select(i => list[i / 4].Corners[i % 4].Place)];
    }
}
