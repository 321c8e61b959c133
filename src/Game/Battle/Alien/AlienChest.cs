namespace Vorniks;

/// <summary>What the alien lets fall. It hops on the ground, bursts open, gives its reward and fades.</summary>
public sealed class AlienChest : Component
{
    const float SecondsToOpen = 1, SecondsOpen = 1.5f, SecondsOfFall = .85f, SecondsOfFade = .25f;

    /// <summary>Where the lid flies open in the animation.</summary>
    const float LidOpensAt = .72f;

    /// <summary>The farthest from the middle at which all of it shows.</summary>
    const float MostX = 5;

    /// <summary>From its bottom, where its object is: the hook by which it hung, and the loot.</summary>
    static readonly Vector2 Hook = new(0, 1.9f), Loot = new(0, 1.2f);

    SkeletonView chest = null!;
    GameplayScene scene = null!;
    Action<bool>? pause;

    /// <summary>From the alien's hook down to the line on which all rewards land.</summary>
    public void Drop(Vector2 hook)
    {
        Object.Position = hook - Hook;
        chest.Skeleton.Play(0, "open_chest", loop: false, speed: LidOpensAt / SecondsToOpen);
        Object.MoveXTo(Math.Clamp(Object.Position.X, -MostX, MostX), SecondsOfFall).Eased(Ease.OutQuad);
        Object.MoveYTo(scene.bonusDropPoint.Position.Y, SecondsOfFall).Eased(Ease.OutBounce);
        Object.Tween(0, 1, SecondsToOpen, this, static (_, _) => { }).Then(this, static chest => chest.Open());
    }

    /// <summary>Gives its reward, wherever it is.</summary>
    public void Open()
    {
        // First, because the reward may open a window, which pauses what runs by then.
        Cleanup(SecondsOpen);
        Bonuses.GiveBonusFromMonsterAtPosition(Object.Position + Loot);
    }

    /// <summary>Takes it away after so many seconds of play. If it is still closed, it stays so.</summary>
    public void Cleanup(float delay)
    {
        if (scene.alienChest == this) scene.alienChest = null;
        Object.CancelTweens();
        if (delay <= 0) Object.Destroy();
        else Object.FadeTo(0, Math.Min(delay, SecondsOfFade)).After(Math.Max(delay - SecondsOfFade, 0))
            .Then(Object, static faded => faded.Destroy());
    }

    protected override void OnCreated() => (scene = Scene).OnPause += pause = Pause;

    protected override void OnDestroyed() => scene.OnPause -= pause;

    [Template("Spine/goblins/AlienChest")]
    static SceneObject Layout(AlienChest self) =>
        self.chest = new SkeletonView("chest_alien") { Scale = new(SpineBonusMonsterGraphicalObject.Size) };

    void Pause(bool paused)
    {
        chest.Paused = paused;
        if (paused) Object.PauseTweens();
        else Object.ResumeTweens();
    }
}
