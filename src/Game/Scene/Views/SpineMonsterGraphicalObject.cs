namespace Vorniks;

/// <summary>
/// The view of one kind of monster, reused whenever one appears. It never flinches during an attack, and does nothing else while dying.
/// </summary>
public class SpineMonsterGraphicalObject : SpineGraphicalObject
{
    const int BodyTrack = 0, ActionTrack = 1, FaceTrack = 2;
    const string Spawn = "spawn_animation", Die = "die_animation", Dazed = "dazed_animation";

    /// <summary>In world units. A little inside the screen, because monsters sway.</summary>
    const float RightEdge = 6.2f;

    /// <summary>In world units. The hero's longest guns reach this far, so monsters stand to the right of it if there is room.</summary>
    const float GunsEnd = .5f;

    /// <summary>
    /// The shortest time between two flinches. Each one makes the monster flash, so it would otherwise glow all the time under rapid fire.
    /// </summary>
    const float SecondsPerFlinch = .28f;

    public readonly MonsterSkeletonType skeletonType;

    readonly MonsterRecoil recoil;
    readonly RankAura aura = new();
    readonly MuzzleFlash muzzleFlash = new();
    readonly Action<string> endAttack;
    double flinchedAt = double.NegativeInfinity;

    public SpineMonsterGraphicalObject(SkeletonView skeleton) : base(skeleton)
    {
        skeletonType = SkeletonTypeOf(Skeleton.Rig);
        RestBounds = Skeleton.Bounds().Transformed(Matrix3x2.CreateScale(StageScale));
        recoil = new(Skeleton, skeletonType);
        endAttack = _ => attackInProgress = false;
    }

    /// <summary>The last animation that was requested and not refused.</summary>
    public string currentMainAnimation { get; private set; } = "";

    /// <summary>The top of the monster's head, in world coordinates.</summary>
    public Vector2 Crown => Skeleton.Slot("head")?.Bounds() is { } head
        ? skeletonNode.ToWorld(new(head.Centre.X, head.Top))
        : Object.ToWorld(new(RestBounds.Centre.X, RestBounds.Top));

    /// <summary>The area that the monster covers at rest, in its object's coordinates.</summary>
    protected Rect RestBounds { get; }

    MonsterType Rank => (GameEntity as Monster)?.monsterType ?? MonsterType.Minion;

    public override void InitGraphicalObject()
    {
        ResetGraphicalObject();
        CleanupGraphicalObject();
        Object.LocalPosition = Scene.GetMonsterPosition();
    }

    public override void ResetGraphicalObject()
    {
        base.ResetGraphicalObject();
        Skeleton.StopAll(fade: 0);
    }

    public override void CleanupGraphicalObject()
    {
        (attackInProgress, currentMainAnimation) = (false, "");
        aura.Show(MonsterType.Minion, RestBounds);
    }

    public override Vector2 GetHitPoint() => skeletonNode.BonePosition("CONTROLLER") ?? Object.Position;

    public override void PlayAnimation(string animationName)
    {
        var (name, speed) = animationName == "fast_die_animation" ? (Die, 2) : (animationName, 1);

        // The server may choose any monster for a boss hunt, but only guild bosses have a separate animation for their final death.
        if (name == "die_final_animation" && !Skeleton.Rig.HasAnimation(name)) name = Die;
        if (name is "portrait" or "poster")
        {
            Skeleton.Play(BodyTrack, name, loop: true);
            return;
        }
        if (name == Spawn) UpdateMonsterScaleAndPosition();
        if (IsDeath(currentMainAnimation) || attackInProgress && name == Hit) return;

        currentMainAnimation = name;
        switch (name)
        {
            case Idle:
                Skeleton.Play(BodyTrack, name, loop: true);
                break;
            case Hit:
                Flinch();
                break;
            case Dazed:
                Skeleton.Play(FaceTrack, name);
                Skeleton.QueueStop(FaceTrack);
                break;
            case Attack:
                Skeleton.Play(ActionTrack, AttackAnimationName());
                Skeleton.QueueStop(ActionTrack, fade: 0, stopped: endAttack);
                attackInProgress = true;
                break;
            default:
                if (IsDeath(name)) StopFighting();
                Skeleton.Play(BodyTrack, name, speed: speed, completed: report);
                if (name == Spawn) aura.Show(Rank, RestBounds);
                break;
        }
    }

    protected virtual string AttackAnimationName() => Attack;

    protected virtual void UpdateMonsterScaleAndPosition()
    {
        // Wide monsters are made smaller, to leave room for the hero.
        var (size, widest) = Rank switch { MonsterType.Boss => (1.2f, 6.7f), MonsterType.Elite => (1.02f, 6.1f), _ => (.86f, 5.5f) };
        var scale = Math.Min(size, widest / RestBounds.Width);
        var anchor = Scene.GetMonsterPosition();
        var clearOfGuns = Math.Max(anchor.X, GunsEnd - RestBounds.X * scale);
        Object.Scale = new(scale);
        Object.LocalPosition = anchor with { X = Math.Min(clearOfGuns, RightEdge - RestBounds.Right * scale) };
    }

    protected override void OnCreated()
    {
        Object.Add(aura).SetAsFirstSibling();
        Object.Add(muzzleFlash);
    }

    protected override void OnEvent(string name)
    {
        switch (name)
        {
            case "SMOKE":
                EffectManager.Instance?.GiveUpGhost(Object.Position);
                return;
            case "FLASH":
                FlashGun();
                return;
            case "SHAKE":
                EffectManager.Instance?.RaiseDust(Object.Position);
                break;
        }
        base.OnEvent(name);
    }

    static bool IsDeath(string animation) => animation.StartsWith("die_", StringComparison.Ordinal);

    static MonsterSkeletonType SkeletonTypeOf(Rig rig) => rig.File.Family switch
    {
        "raptor" => MonsterSkeletonType.Raptor,
        "soldier" => MonsterSkeletonType.Soldier,
        "snake" => MonsterSkeletonType.Snake,
        "hulk" => MonsterSkeletonType.Hulk,
        "biomech" => MonsterSkeletonType.BossBioMech,
        "witchdoctor" => MonsterSkeletonType.WitchDoctor,
        "dragon" => MonsterSkeletonType.Dragon,
        "king" or "ironking" => MonsterSkeletonType.IronKing,
        _ => MonsterSkeletonType.Invalid,
    };

    void Flinch()
    {
        recoil.MoveControllerBoneAfterHit();
        // A flinch that has just begun is not restarted. Anything else on this track is an attack that a stun has interrupted, and the
        // flinch ends it at once.
        if (Skeleton.AnimationOn(ActionTrack) == Hit && Time.Now - flinchedAt < SecondsPerFlinch) return;
        flinchedAt = Time.Now;
        Skeleton.Play(ActionTrack, Hit);
        Skeleton.QueueStop(ActionTrack, delay: .3f);
    }

    void StopFighting()
    {
        Skeleton.StopAll();
        recoil.Clear();
        aura.Fade();
    }

    void FlashGun()
    {
        if (skeletonNode.BonePosition("muzzle") is not { } muzzle) return;
        muzzleFlash.Sprite = EffectManager.Instance?.SpritesOf((GameEntity as Monster)?.kindElement ?? ElementType.Common).Muzzle;
        muzzleFlash.Position = muzzle;
        muzzleFlash.PointAlong(muzzle - GetBonePosition("gun"));
        muzzleFlash.Fire();
    }
}
