namespace Vorniks.Engine;

/// <summary>
/// A character in the world. It moves on scaled time, after the frame steps of the game, so what they play shows in the same picture.
/// Switched off it is frozen and unseen; <see cref="Paused"/> it is frozen and seen.
/// </summary>
public class SkeletonView(Rig rig) : SceneObject(rig.Name)
{
    const string MuzzleSlot = "MUZZLE";

    (Colour Colour, double Start, float Seconds) flash;
    bool isMoving;

    public SkeletonView(string character) : this(Rigs.Get(character)) { }

    public Skeleton Skeleton { get; } = AtRest(rig);

    /// <summary>Multiplies all its pictures; above 1 they shine.</summary>
    public Colour Tint { get; set; } = Colour.White;

    public float Speed { get; set; } = 1;
    public bool Paused { get; set; }

    /// <summary>The box round all that shows now, without the shadow, in world units.</summary>
    public Rect WorldBounds => Current.Bounds().Transformed(WorldMatrix);

    /// <summary>In the world, the end of the barrel of the weapon in slot "MUZZLE"; without one, where the view stands.</summary>
    public Vector2 MuzzlePosition => ToWorld(Current.Slot(MuzzleSlot) is { Picture.Box.Length: >= 6 } muzzle ? muzzle.Corner(2) : default);

    /// <summary>While no steps pose the skeleton, changes to it must show all the same.</summary>
    Skeleton Current
    {
        get
        {
            if (!isMoving) Skeleton.Refresh();
            return Skeleton;
        }
    }

    /// <summary>In the world; null when it has no such bone.</summary>
    public Vector2? BonePosition(string bone) => Current.Bone(bone) is { } found ? ToWorld(found.Position) : null;

    /// <summary>Lights it up in a colour that fades away.</summary>
    public void Flash(Colour colour, float seconds = .15f) => flash = (colour, Time.Now, seconds);

    protected override void OnLateFrame(float seconds)
    {
        isMoving = !Paused;
        if (isMoving) Skeleton.Update(seconds * Speed);
    }

    protected override void OnDisabled() => isMoving = false;

    // When a callback destroys the view, the other tracks must not report after it.
    protected override void OnDestroyed()
    {
        Skeleton.StopAll(fade: 0);
        Skeleton.Posing = null;
    }

    protected override bool Covers(Vector2 localPoint) => HitArea.IsEmpty ? Current.Hits(localPoint) : HitArea.Contains(localPoint);

    protected override void OnDraw(DrawList list)
    {
        var glow = flash.Seconds > 0 ? Math.Max(0, 1 - (float)(Time.Now - flash.Start) / flash.Seconds) * flash.Colour.A : 0;
        Current.Draw(list, Tint * new Colour(1 + flash.Colour.R * glow, 1 + flash.Colour.G * glow, 1 + flash.Colour.B * glow));
    }

    static Skeleton AtRest(Rig rig)
    {
        var skeleton = new Skeleton(rig);
        skeleton.Update(0);
        skeleton.OnlyKeepsTime = World.Running?.IsUnseen == true;
        return skeleton;
    }
}
