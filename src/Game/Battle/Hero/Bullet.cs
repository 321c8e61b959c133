namespace Vorniks;

/// <summary>One shot of the hero, on its straight way. The level steps it and lets it land.</summary>
public sealed class Bullet : VKGameEntity
{
    public const int MostInFlight = 16;

    /// <summary>World units a second.</summary>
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

    /// <summary>Between two points of the world. Without a level nothing flies.</summary>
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

    /// <summary>It and its view are free for another shot.</summary>
    public void Cleanup()
    {
        if (graphicalObject != null) ObjectPoolManager.Instance.GetPool(PoolId.Bullet)?.Destroy(graphicalObject.Object);
        graphicalObject = null;
        Spares.Push(this);
    }

    // A game that nobody watches has no pool.
    static BulletGraphicalObject? TakeView(Vector2 position, Vector2 direction)
    {
        var view = ObjectPoolManager.Instance.GetPool(PoolId.Bullet)?.Spawn(position).GetComponent<BulletGraphicalObject>();
        view?.bulletImage.Sprite = Scene.GetCurrentBulletSprite();
        view?.Object.PointAlong(direction);
        return view;
    }
}
