namespace Vorniks;

/// <summary>The view of a <see cref="VKGameEntity"/>. It notifies its entity when an animation lands a blow or ends.</summary>
public partial class VKGraphicalObject : Component
{
    public VKGameEntity? GameEntity { get; private set; }

    /// <summary>The entity, if it wants to be notified of animations.</summary>
    public VKGraphicalObjectDelegate? Delegate => GameEntity as VKGraphicalObjectDelegate;

    public virtual bool Paused { get; set; }

    public void SetGameEntity(VKGameEntity? entity) => GameEntity = entity;

    /// <param name="location">A point in world coordinates.</param>
    public virtual bool IsHit(Vector2 location) => throw new NotImplementedException("collision");

    public virtual void InitGraphicalObject() { }
    public virtual void PlayAnimation(string animationName) { }
    public virtual void ResetGraphicalObject() { }
    public virtual void CleanupGraphicalObject() { }
}
