namespace Vorniks;

// What the rules ask of the view of one kind of actor. A view that shows nothing can keep these answers.
partial class VKGraphicalObject
{
    /// <summary>A monster is in the middle of its attack.</summary>
    public bool attackInProgress;

    /// <summary>Where the hero aims his next shot, in the world.</summary>
    public Vector2 targetPoint;

    long lastShotFrame = int.MinValue;

    /// <summary>The hero keeps his aim for so many steps after a tap.</summary>
    public const int FramesToKeepLastTarget = 12;

    public void ResetShotFrameCounter() => lastShotFrame = Time.Frame;

    // Aiming counts as the first two of them.
    public bool TrackingLastShootPoint() => Time.Frame - lastShotFrame <= FramesToKeepLastTarget - 2;

    /// <summary>Where a monster is shot at.</summary>
    public virtual Vector2 GetHitPoint() => Object.Position;

    /// <summary>Where the hero's bullets start.</summary>
    public virtual Vector2 GetFirePoint() => Object.Position;

    /// <summary>The height of the hero's health bar in the world.</summary>
    public virtual float GetHealthbarPosition() => Object.Position.Y;

    public virtual Vector2 GetBonePosition(string boneName) => Object.Position;

    /// <summary>A guild boss loses pieces as it loses lives.</summary>
    public virtual void UpdateProgress(bool playExplosions) { }

    public virtual void UpdateSkin() { }
    public virtual void UpdateWeapon() { }
    public virtual void UpdateAbilityAnimation() { }
    public virtual void ShootTestFire() { }
}
