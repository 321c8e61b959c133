namespace Vorniks;

/// <summary>One kind of monster, used again whenever it comes. Dying goes before attacking, and attacking before flinching.</summary>
public class SpineMonsterGraphicalObject : SpineGraphicalObject
{
    const int BodyTrack = 0, ActionTrack = 1;
    const string Spawn = "spawn_animation", Die = "die_animation";

    /// <summary>World units: a monster leaves the hero his room, and only a tail or a wing may reach beyond the screen.</summary>
    const float Widest = 7.6f, RightEdge = 6.8f;

    public readonly MonsterSkeletonType skeletonType;

    readonly MonsterRecoil recoil;
    readonly RankAura aura = new();
    readonly Action<string> endAttack, endMain;

    public SpineMonsterGraphicalObject(SkeletonView skeleton) : base(skeleton)
    {
        skeletonType = SkeletonTypeOf(Skeleton.Rig);
        RestBounds = Skeleton.Bounds().Transformed(Matrix3x2.CreateScale(StageScale));
        recoil = new(Skeleton, skeletonType);
        endAttack = _ => attackInProgress = false;
        endMain = EndMainAnimation;
    }

    /// <summary>The last request that was accepted.</summary>
    public string currentMainAnimation { get; private set; } = "";

    /// <summary>The top of its head, in the world.</summary>
    public Vector2 Crown => Skeleton.Slot("head")?.Bounds() is { } head
        ? skeletonNode.ToWorld(new(head.Centre.X, head.Top))
        : Object.ToWorld(new(RestBounds.Centre.X, RestBounds.Top));

    /// <summary>In the coordinates of its object.</summary>
    protected Rect RestBounds { get; }

    MonsterType Rank => (GameEntity as Monster)?.monsterType ?? MonsterType.Minion;

    public override void InitGraphicalObject()
    {
        ResetGraphicalObject();
        CleanupGraphicalObject();
        Object.LocalPosition = GameplayScene.Instance.GetMonsterPosition();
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

        // The server may send any monster into a boss hunt, but only guild bosses have a last death of their own.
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
                Skeleton.Play(ActionTrack, name);
                Skeleton.QueueStop(ActionTrack, delay: .3f);
                recoil.MoveControllerBoneAfterHit();
                break;
            case Attack:
                Skeleton.Play(ActionTrack, AttackAnimationName());
                Skeleton.QueueStop(ActionTrack, fade: 0, stopped: endAttack);
                attackInProgress = true;
                break;
            default:
                if (IsDeath(name)) StopFighting();
                Skeleton.Play(BodyTrack, name, speed: speed, completed: endMain);
                if (name == Spawn) aura.Show(Rank, RestBounds);
                break;
        }
    }

    protected virtual string AttackAnimationName() => Attack;

    protected virtual void UpdateMonsterScaleAndPosition()
    {
        // The ranks keep their proportions even where the boss has to be made smaller to fit.
        var scale = SizeOf(Rank) * Math.Min(1, Widest / (RestBounds.Width * SizeOf(MonsterType.Boss)) * (Rank == MonsterType.Boss ? 1 : 1.1f));
        var anchor = GameplayScene.Instance.GetMonsterPosition();
        Object.Scale = new(scale);
        Object.LocalPosition = anchor with { X = Math.Min(anchor.X, RightEdge - RestBounds.Right * scale) };
    }

    protected override void OnCreated() => Object.Add(aura).SetAsFirstSibling();

    protected override void OnEvent(string name)
    {
        if (name == "SHAKE") EffectManager.Instance?.RaiseDust(Object.Position);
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

    float SizeOf(MonsterType rank)
    {
        var (minion, elite, boss) = skeletonType switch
        {
            MonsterSkeletonType.Raptor => (.75f, .95f, 1.15f),
            MonsterSkeletonType.Snake => (.7f, .9f, 1.1f),
            MonsterSkeletonType.Dragon => (.9f, 1.1f, 1.35f),
            _ => (.7f, .85f, 1f),
        };
        return rank switch { MonsterType.Boss => boss, MonsterType.Elite => elite, _ => minion };
    }

    void StopFighting()
    {
        Skeleton.StopAll();
        recoil.Clear();
        aura.Fade();
    }

    void EndMainAnimation(string name)
    {
        if (IsDeath(name)) EffectManager.Instance?.GiveUpGhost(Object.Position);
        report(name);
    }
}
