namespace Vorniks.Engine.Tests;

public sealed class ObjectPoolTests : WorldTest
{
    readonly SceneObject root = new() { LocalPosition = new(5, 5) };
    readonly ObjectPool pool;

    public ObjectPoolTests() =>
        pool = new(new("Battle/Coin", () => new() { Components = [new Witness("coin", diary)] }), Scenes.Root.Add(root), 2);

    [Fact]
    public void Clones_wait_hidden_and_the_pool_grows_by_one()
    {
        AssertDiary("coin created", "coin created");
        SceneObject[] coins = [pool.Spawn(), pool.Spawn(), pool.Spawn()];
        Assert.Equal(3, root.Children.Count);
        Assert.Equal(3, coins.Distinct().Count(coin => coin.ActiveInHierarchy));
        Assert.Equal("ObjectPool: No available objects for pool Coin, creating new", Assert.Single(game.Log).Text);
    }

    [Fact]
    public void The_last_returned_comes_back_first_without_its_old_scale()
    {
        var coin = pool.Spawn();
        coin.Scale = new(-3, 3);
        pool.Destroy(coin);
        Assert.Same(coin, pool.Spawn(new(1, 2), 90));
        AssertNear(new(1, 3), coin.ToWorld(Vector2.UnitX));
        Assert.Equal(Vector2.One, coin.Scale);
    }

    [Fact]
    public void A_clone_returned_twice_is_not_handed_out_twice()
    {
        var coin = pool.Spawn();
        pool.Destroy(coin);
        pool.Destroy(coin);
        Assert.NotSame(pool.Spawn(), pool.Spawn());
    }

    [Fact]
    public void A_destroyed_clone_is_never_handed_out()
    {
        root.DestroyChildren();
        Assert.True(pool.Spawn().ActiveInHierarchy);
    }

    [Fact]
    public void Reset_takes_all_back_and_Clear_destroys_all()
    {
        var coin = pool.Spawn();
        pool.Reset();
        Assert.Equal((false, 2), (coin.Active, pool.Available));
        pool.Spawn();
        pool.Clear();
        Assert.Equal((0, 0, 0), (pool.Count, pool.Available, root.Children.Count));
    }
}
