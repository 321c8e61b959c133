namespace Vorniks;

/// <summary>
/// Knocks a monster back. Each hit adds a push, up to a limit that depends on the monster's skeleton. Between hits, the monster straightens
/// up again.
/// </summary>
sealed class MonsterRecoil
{
    // How far the monster straightens up in each frame: the x, y and rotation of its body, and the rotation of its gun or jaw. All vectors
    // here have this order.
    static readonly Vector4 Recovery = new(.03f, .03f, .7f, 1);

    /// <summary>The fraction of the push that is shown. The stage is narrow, and the full push would move a monster off it.</summary>
    static readonly Vector4 Shown = new(.3f, .3f, .4f, .6f);

    readonly Bone? controller, gun;
    readonly Vector4 push, limit;
    Vector4 offset;

    public MonsterRecoil(Skeleton skeleton, MonsterSkeletonType family)
    {
        controller = skeleton.Bone("CONTROLLER");
        gun = skeleton.Bone("gun") ?? skeleton.Bone("GUN") ?? skeleton.Bone("muzzle");
        (push, limit) = family switch
        {
            MonsterSkeletonType.Raptor => (new(.3f, 0, 0, 0), new(3, 0, 0, 0)),
            MonsterSkeletonType.Soldier => (new(.15f, 0, -7, 6), new(1, 0, 40, 40)),
            MonsterSkeletonType.Snake => (new(0, 0, -5, 0), new(0, 0, 40, 0)),
            MonsterSkeletonType.Hulk => (new(.2f, 0, -4, 0), new(1, 0, 40, 0)),
            MonsterSkeletonType.WitchDoctor => (new(0, 0, -5, 0), new(0, 0, 50, 0)),
            MonsterSkeletonType.Dragon => (new(.1f, .1f, -5, 0), new(1, 1, 30, 0)),
            MonsterSkeletonType.IronKing => (new(.1f, -.05f, -4, 0), new(.8f, .5f, 25, 0)),
            _ => (new Vector4(.05f, 0, 0, 0), new Vector4(.6f, 0, 0, 0)),
        };
        skeleton.Posing = UpdateControllerOffset;
    }

    public void MoveControllerBoneAfterHit() => offset = Vector4.Clamp(offset + push, -limit, limit);

    public void Clear() => offset = default;

    void UpdateControllerOffset()
    {
        if (controller == null || offset == default) return;
        var shown = offset * Shown;
        controller.X += shown.X;
        controller.Y += shown.Y;
        controller.Turn += shown.Z;
        gun?.Turn += shown.W;
        offset -= Vector4.Clamp(offset, -Recovery, Recovery);
    }
}
