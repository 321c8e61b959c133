namespace Vorniks;

/// <summary>The chest that the alien drops. It bounces on the ground, bursts open, gives its reward and fades.</summary>
public sealed class AlienChest : Component
{
    const float SecondsToOpen = 1, SecondsOpen = 1.5f, SecondsOfFall = .85f, SecondsOfFade = .25f;

    /// <summary>Seconds into the animation at which the lid flies open.</summary>
    const float LidOpensAt = .72f;

    /// <summary>The largest distance from the middle of the screen at which the whole chest is visible.</summary>
    const float MostX = 5;

    /// <summary>Offsets from the chest's origin, its bottom: the hook from which it hung, and the point where the loot appears.</summary>
    static readonly Vector2 Hook = new(0, 1.9f), Loot = new(0, 1.2f);

    SkeletonView chest = null!;
    GameplayScene scene = null!;
    Action<bool>? pause;

    /// <summary>Drops the chest from the alien's hook to the line on which all rewards land.</summary>
    public void Drop(Vector2 hook)
    {
        Object.Position = hook - Hook;
        chest.Skeleton.Play(0, "open_chest", loop: false, speed: LidOpensAt / SecondsToOpen);
        Object.MoveXTo(Math.Clamp(Object.Position.X, -MostX, MostX), SecondsOfFall).Eased(Ease.OutQuad);
        Object.MoveYTo(scene.bonusDropPoint.Position.Y, SecondsOfFall).Eased(Ease.OutBounce);
        Object.Tween(0, 1, SecondsToOpen, this, static (_, _) => { }).Then(this, static chest => chest.Open());
    }

    /// <summary>Gives the chest's reward, even if the chest is still falling.</summary>
    public void Open()
    {
        // Start the fading first: the reward may open a window, which pauses only the tweens that are already running.
        Cleanup(SecondsOpen);
        Bonuses.GiveBonusFromMonsterAtPosition(Object.Position + Loot);
    }

    /// <summary>Removes the chest after this many seconds of play, without opening it.</summary>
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
