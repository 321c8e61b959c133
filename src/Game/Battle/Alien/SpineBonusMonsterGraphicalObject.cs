namespace Vorniks;

/// <summary>The alien on screen. It keeps flying along its path while it plays its other animations.</summary>
public sealed class SpineBonusMonsterGraphicalObject : SpineGraphicalObject
{
    /// <summary>Smaller than the characters on the ground, so that the alien fits between the health bar and their heads.</summary>
    public const float Size = 1.05f;

    const int PathTrack = 0, BodyTrack = 1, HitTrack = 2;

    public SpineBonusMonsterGraphicalObject() : base(new("chestgoblin")) => skeletonNode.Scale = new(Size);

    /// <summary>In a simulation, the alien has no outline, and only a shot at exactly its chest hits it.</summary>
    public override bool IsHit(Vector2 location) => Skeleton.OnlyKeepsTime ? location == GetBonePosition("chest") : base.IsHit(location);

    public override void PlayAnimation(string animationName)
    {
        switch (animationName)
        {
            case "animation_path":
                Skeleton.StopAll(fade: 0);
                Skeleton.Play(PathTrack, animationName, fade: 0, completed: report);
                Skeleton.Play(BodyTrack, "animation_idle", loop: true, fade: 0);

                // Otherwise the alien would be drawn for one frame where its last flight ended.
                Skeleton.Update(0);
                break;
            case "animation_death":
                Skeleton.Play(BodyTrack, animationName, completed: report);
                Skeleton.Stop(HitTrack);
                break;
            default:
                Skeleton.Play(HitTrack, animationName, fade: 0);
                Skeleton.QueueStop(HitTrack, fade: 0);
                break;
        }
    }
}
