namespace Vorniks;

// Members that the rules need from the views of particular actors. A view that shows nothing can keep these defaults.
partial class VKGraphicalObject
{
    /// <summary>True while a monster is attacking.</summary>
    public bool attackInProgress;

    /// <summary>Where the hero aims his next shot, in world coordinates.</summary>
    public Vector2 targetPoint;

    long lastShotFrame = int.MinValue;

    /// <summary>
    /// How many steps the hero keeps aiming at a point that the player has tapped. The shot itself counts as two of them.
    /// </summary>
    public const int FramesToKeepLastTarget = 12;

    public void ResetShotFrameCounter() => lastShotFrame = Time.Frame;

    // The shot itself counts as two of the steps.
    public bool TrackingLastShootPoint() => Time.Frame - lastShotFrame <= FramesToKeepLastTarget - 2;

    /// <summary>The point of a monster that shots aim at.</summary>
    public virtual Vector2 GetHitPoint() => Object.Position;

    /// <summary>Where the hero's bullets start.</summary>
    public virtual Vector2 GetFirePoint() => Object.Position;

    /// <summary>The y of the hero's health bar, in world coordinates.</summary>
    public virtual float GetHealthbarPosition() => Object.Position.Y;

    public virtual Vector2 GetBonePosition(string boneName) => Object.Position;

    /// <summary>Removes parts of a guild boss, according to the lives that it has lost.</summary>
    public virtual void UpdateProgress(bool playExplosions) { }

    public virtual void UpdateSkin() { }
    public virtual void UpdateWeapon() { }
    public virtual void UpdateAbilityAnimation() { }
    public virtual void ShootTestFire() { }
}
