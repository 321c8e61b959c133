namespace Vorniks;

/// <summary>A character in the battle, shown by a skeleton. With a scale of 1, it has its normal size on the stage.</summary>
public class SpineGraphicalObject : VKGraphicalObject
{
    /// <summary>How many times larger characters are on the stage than in their drawings.</summary>
    public const float StageScale = 1.3f;

    protected const string Idle = "idle_animation", Attack = "attack_animation", Hit = "hit_animation";

    protected readonly SkeletonView skeletonNode;

    /// <summary>Tells the entity, if there still is one, that an animation has ended.</summary>
    protected readonly Action<string> report;

    public SpineGraphicalObject(SkeletonView skeleton)
    {
        skeletonNode = skeleton;
        skeleton.Scale = new(StageScale);
        skeleton.Skeleton.Happened = OnEvent;
        report = name => Delegate?.CompletedAnimation(name);
    }

    public override bool Paused
    {
        get => skeletonNode.Paused;
        set => skeletonNode.Paused = value;
    }

    public Skeleton Skeleton => skeletonNode.Skeleton;

    /// <summary>Adds the view to the scene, in an object of its own under the parent.</summary>
    public void Enter(SceneObject parent, Vector2 place, bool active = true) => parent.Add(new SceneObject(skeletonNode.Name)
    {
        Active = active, LocalPosition = place, Children = [skeletonNode], Components = [this],
    });

    /// <summary>True for any point in the box around the whole pose, so a shot between the legs is a hit, too.</summary>
    public override bool IsHit(Vector2 location) =>
        Skeleton.OnlyKeepsTime || skeletonNode.WorldBounds is { IsEmpty: false } box && box.Contains(location);

    public override void PlayAnimation(string animationName) =>
        Skeleton.Play(0, animationName, completed: Delegate == null ? null : report);

    public override void ResetGraphicalObject() => Skeleton.Restore();

    public override Vector2 GetBonePosition(string boneName)
    {
        if (skeletonNode.BonePosition(boneName) is { } position) return position;
        Log.Warning($"[{GetType().Name}] Cannot find bone: {boneName}");
        return Object.Position;
    }

    public void SetSkin(string skinName) => Skeleton.Skin = skinName;

    protected virtual void OnEvent(string name) => Delegate?.EventTriggered(name);
}
