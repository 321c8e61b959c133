namespace Vorniks;

/// <summary>One shot of the hero, flying in a straight line. The level moves it, and applies the hit when it arrives.</summary>
public sealed class Bullet : VKGameEntity
{
    public const int MostInFlight = 16;

    /// <summary>In world units per second.</summary>
    const float Speed = 56;

    public Vector2 startPosition, endPosition;

    float secondsFlown, totalTime;

    Bullet() { }

    public bool ReachedTarget => secondsFlown >= totalTime;

    /// <summary>Fired without a tap.</summary>
    public bool IsAutoAttackBullet { get; private set; }

    static Stack<Bullet> Spares => Shared.Made<Stack<Bullet>>();

    public static void FillPool()
    {
        while (Spares.Count < MostInFlight) Spares.Push(new());
    }

    /// <summary>Both points are in world coordinates. Does nothing if there is no level.</summary>
    public static void FireBulletFrom(Vector2 startPosition, Vector2 endPosition, bool autoAttackBullet)
    {
        if (Game.currentLevel is not { } level) return;
        if (!Spares.TryPop(out var bullet)) bullet = new Bullet();

        bullet.startPosition = startPosition;
        bullet.endPosition = endPosition;
        bullet.IsAutoAttackBullet = autoAttackBullet;
        bullet.InitWithGraphicalObject(TakeView(startPosition, endPosition - startPosition));
        level.bulletObjects.Add(bullet);
    }

    public override void InitializeObject() => (secondsFlown, totalTime) = (0, Vector2.Distance(startPosition, endPosition) / Speed);

    public override void Update(float delta)
    {
        secondsFlown += delta;
        if (!ReachedTarget) graphicalObject?.Object.Position = Vector2.Lerp(startPosition, endPosition, secondsFlown / totalTime);
    }

    /// <summary>Returns the bullet and its view to their pools.</summary>
    public void Cleanup()
    {
        if (graphicalObject != null) ObjectPoolManager.Instance.GetPool(PoolId.Bullet)?.Destroy(graphicalObject.Object);
        graphicalObject = null;
        Spares.Push(this);
    }

    // In a simulation, there is no pool, and bullets have no view.
    static BulletGraphicalObject? TakeView(Vector2 position, Vector2 direction)
    {
        var view = ObjectPoolManager.Instance.GetPool(PoolId.Bullet)?.Spawn(position).GetComponent<BulletGraphicalObject>();
        view?.bulletImage.Sprite = Scene.GetCurrentBulletSprite();
        view?.Object.PointAlong(direction);
        return view;
    }
}
