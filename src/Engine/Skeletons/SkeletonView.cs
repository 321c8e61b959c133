namespace Vorniks.Engine;

/// <summary>
/// A character in the world. It moves on scaled time, after the frame steps of the game, so an animation that they start is visible in the
/// same frame. A disabled view is frozen and invisible; a <see cref="Paused"/> one is frozen, but visible.
/// </summary>
public class SkeletonView(Rig rig) : SceneObject(rig.Name)
{
    const string MuzzleSlot = "MUZZLE";

    (Colour Colour, double Start, float Seconds) flash;
    bool isMoving;

    public SkeletonView(string character) : this(Rigs.Get(character)) { }

    public Skeleton Skeleton { get; } = AtRest(rig);

    /// <summary>Multiplies the colours of all its pictures. Above 1, they glow.</summary>
    public Colour Tint { get; set; } = Colour.White;

    public float Speed { get; set; } = 1;
    public bool Paused { get; set; }

    /// <summary>The rectangle round everything that is visible now, except for the shadow, in world units.</summary>
    public Rect WorldBounds => Current.Bounds().Transformed(WorldMatrix);

    /// <summary>
    /// The end of the weapon's barrel, in world units. It is marked by the invisible box in slot "MUZZLE"; without a box, this is the
    /// position of the view.
    /// </summary>
    public Vector2 MuzzlePosition => ToWorld(Current.Slot(MuzzleSlot) is { Picture.Box.Length: >= 6 } muzzle ? muzzle.Corner(2) : default);

    /// <summary>The skeleton with all changes applied, even while no steps update it.</summary>
    Skeleton Current
    {
        get
        {
            if (!isMoving) Skeleton.Refresh();
            return Skeleton;
        }
    }

    /// <summary>In world units; null if there is no such bone.</summary>
    public Vector2? BonePosition(string bone) => Current.Bone(bone) is { } found ? ToWorld(found.Position) : null;

    /// <summary>Lights up the character in a colour that fades away.</summary>
    public void Flash(Colour colour, float seconds = .15f) => flash = (colour, Time.Now, seconds);

    protected override void OnLateFrame(float seconds)
    {
        isMoving = !Paused;
        if (isMoving) Skeleton.Update(seconds * Speed);
    }

    protected override void OnDisabled() => isMoving = false;

    // If a callback destroys the view, the other tracks must not report anything afterwards.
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
