namespace Vorniks.Tests;

public sealed class ObjectPoolManagerTests
{
    [Fact]
    public void A_new_pool_takes_the_place_of_the_old_one()
    {
        using var game = new Headless();
        var (pools, bullet) = (ObjectPoolManager.Instance, new Template("Bullet", () => new SceneObject()));
        Assert.Throws<InvalidOperationException>(() => pools.Spawn(PoolId.Bullet));
        pools.CreatePool(PoolId.Bullet, bullet, 2);
        var old = pools.Spawn(PoolId.Bullet);
        Assert.Equal("ObjectPool_Bullet", old.Parent!.Name);

        pools.CreatePool(PoolId.Bullet, bullet, 5);
        Assert.False(old.IsAlive());
        pools.Spawn(PoolId.Bullet);
        pools.Reset();
        Assert.Equal(5, pools.GetPool(PoolId.Bullet)!.Available);
    }
}
