namespace Vorniks.Engine;

/// <summary>
/// A bone of one skeleton, with its current place within its parent. Every update resets it, so the game must change it in Skeleton.Posing,
/// for example to turn an arm towards the target or to add recoil.
/// </summary>
public sealed class Bone
{
    readonly Bone? root;
    readonly Bone? goal;
    readonly Sway? sway;

    internal Bone(RestBone rest, Bone? root, Bone? parent, Bone? goal)
    {
        Rest = rest;
        Parent = parent;
        this.root = root;
        this.goal = goal;
        if (rest.Speed > 0) sway = new Sway(rest);
        Reset();
    }

    public RestBone Rest { get; }
    public string Name => Rest.Name;
    public Bone? Parent { get; }

    public float X { get; set; }
    public float Y { get; set; }
    /// <summary>Degrees anticlockwise.</summary>
    public float Turn { get; set; }
    public float Width { get; set; }
    public float Height { get; set; }
    /// <summary>
    /// Only matters for a bone with a goal, such as an arm that holds the gun. At 0, the bone stretches to its goal; at 1, it ignores the
    /// goal.
    /// </summary>
    public float Free { get; set; }

    /// <summary>Converts the bone's coordinates to those of the skeleton.</summary>
    public Matrix3x2 World { get; private set; } = Matrix3x2.Identity;
    public Vector2 Position => World.Translation;

    internal void Reset()
    {
        X = Rest.X;
        Y = Rest.Y;
        Turn = Rest.Turn;
        Width = Rest.Width;
        Height = Rest.Height;
        Free = 0;
    }

    internal void Place(float seconds)
    {
        var parent = Parent?.World ?? Matrix3x2.Identity;
        var joint = Vector2.Transform(new(X, Y), parent);
        var (sin, cos) = Turn == 0 ? (0, 1) : float.SinCos(float.DegreesToRadians(Turn));
        var own = new Matrix3x2(cos * Width, sin * Width, -sin * Height, cos * Height, 0, 0);
        var world = own * (Rest.Level ? root!.World : parent);
        world.Translation = default;
        if (goal != null && Free < 1) world = world * Math.Max(0, Free) + Reaching(joint, goal.World) * (1 - Math.Max(0, Free));
        world.Translation = joint;
        World = sway?.Swing(world, seconds) ?? world;
    }

    /// <summary>Stretches the bone to its goal, and gives it the goal's y axis, so that a foot stays flat.</summary>
    Matrix3x2 Reaching(Vector2 joint, Matrix3x2 goalWorld)
    {
        const float most = 1.5f;
        var way = (goalWorld.Translation - joint) / Rest.Length;
        var far = way.Length();
        if (far > most) way *= most / far;
        return new(way.X, way.Y, goalWorld.M21, goalWorld.M22, 0, 0);
    }
}
