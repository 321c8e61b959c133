namespace Vorniks.Engine.Tests;

public sealed class PlaceTests : WorldTest
{
    [Fact]
    public void Points_and_directions_pass_through_scale_turn_and_position()
    {
        var parent = Scenes.Root.Add(new SceneObject { LocalPosition = new(1, 2), Rotation = 90, Scale = new(2), Z = 4 });
        var child = parent.Add(new SceneObject { LocalPosition = new(1, 0), Z = -1 });
        AssertNear(new(1, 4), child.Position);
        AssertNear(new(-1, 4), child.ToWorld(new(0, 1)));
        AssertNear(new(0, 1), child.ToLocal(new(-1, 4)));
        AssertNear(new(0, 2), child.DirectionToWorld(new(1, 0)));
        Assert.Equal(3, child.WorldZ);
        child.Position = new(5, 2);
        AssertNear(new(0, -2), child.LocalPosition);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, 1)]
    [InlineData(1, -1)]
    [InlineData(-1, -1)]
    public void Mirrors_leave_aim_and_hit_tests_right(float parentX, float childX)
    {
        var parent = Scenes.Root.Add(new SceneObject { Scale = new(parentX, 1) });
        var child = parent.Add(new SceneObject { Scale = new(childX, 1), HitArea = new(1, -1, 1, 2) });
        Assert.True(child.Contains(new(1.5f * parentX * childX, 0)));
        Assert.False(child.Contains(new(-1.5f * parentX * childX, 0)));
        child.PointAlong(new(3, 4));
        AssertNear(new(.6f, .8f), child.DirectionToWorld(Vector2.UnitX));
    }

    [Theory]
    [InlineData(1, 1, 2)]
    [InlineData(-1, 1, 2)]
    [InlineData(1, -1, 2)]
    [InlineData(-1, -1, 2)]
    [InlineData(1, 1, -2)]
    public void A_new_parent_can_leave_everything_where_it_is(float x, float y, float parentX)
    {
        var parent = Scenes.Root.Add(new SceneObject { LocalPosition = new(3, 1), Rotation = 120, Scale = new(parentX, 2), Z = 2 });
        var gem = Scenes.Root.Add(new SceneObject { LocalPosition = new(-1, 5), Rotation = 20, Scale = new(x, y), Z = 5 });
        var corner = gem.ToWorld(new(1, 2));
        gem.SetParent(parent, keepWorldPosition: true);
        AssertNear(corner, gem.ToWorld(new(1, 2)));
        Assert.Equal(5, gem.WorldZ);

        gem.SetParent(null, keepWorldPosition: true);
        AssertNear(new(x, y), gem.Scale);
        Assert.Equal(20, gem.Rotation, .01f);
        gem.SetParent(parent);
        AssertNear(new(-1, 5), gem.LocalPosition);
    }

    [Fact]
    public void Siblings_can_be_ordered_and_found()
    {
        var list = Scenes.Root.Add(new SceneObject("List") { Children = [new("A"), new("B") { Children = [new("Icon")] }, new("C")] });
        list.Find("A")!.SetAsLastSibling();
        list.Find("C")!.SiblingIndex = -1;
        Assert.Equal(["C", "B", "A"], list.Children.Select(child => child.Name));
        Assert.Null(list.Find("Missing/Icon"));
        var (icon, witness) = (list.Find("B/Icon")!, list.AddComponent(new Witness("list", diary)));
        Assert.Same(witness, icon.FindAbove<Witness>());
        Assert.Same(witness, Scenes.Find<Witness>());
        Assert.Throws<InvalidOperationException>(() => list.SetParent(icon));
    }
}
