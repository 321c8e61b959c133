namespace Vorniks.Engine;

partial class SceneObject
{
    Vector2 position;

    /// <summary>The position within the parent: in world units at the top of the scene, in canvas pixels among widgets.</summary>
    public virtual Vector2 LocalPosition
    {
        get => position;
        set => position = value;
    }

    /// <summary>The depth, which is added to the parent's. Larger is farther away; at equal depth, the order of the tree decides.</summary>
    public float Z { get; set; }

    /// <summary>In degrees, anticlockwise.</summary>
    public float Rotation { get; set; }

    /// <summary>Negative values mirror the object.</summary>
    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>In world units.</summary>
    public Vector2 Position
    {
        get => WorldMatrix.Translation;
        set
        {
            Settle();
            LocalPosition = Parent?.ToLocal(value) ?? value;
        }
    }

    public float WorldZ
    {
        get => Z + (Parent?.WorldZ ?? 0);
        set => Z = value - (Parent?.WorldZ ?? 0);
    }

    /// <summary>The direction of the object's x axis in the world, in degrees anticlockwise.</summary>
    public float WorldRotation
    {
        get => Degrees(DirectionToWorld(Vector2.UnitX));
        set
        {
            var (sin, cos) = float.SinCos(float.DegreesToRadians(value));
            var axis = new Vector2(cos, sin);
            Rotation = Degrees((Parent?.DirectionToLocal(axis) ?? axis) * (Scale.X < 0 ? -1 : 1));
        }
    }

    /// <summary>The product of all scales from the top of the tree down to this object, with their signs.</summary>
    public Vector2 WorldScale => Scale * (Parent?.WorldScale ?? Vector2.One);

    /// <summary>Converts the object's coordinates to those of the world. Widgets are laid out first if anything has changed.</summary>
    public Matrix3x2 WorldMatrix
    {
        get
        {
            Settle();
            // Read the parent's matrix first, because a widget may move this object when it is laid out.
            return Parent?.WorldMatrix is { } above ? LocalMatrix * above : LocalMatrix;
        }
    }

    Matrix3x2 LocalMatrix
    {
        get
        {
            var (sin, cos) = Rotation == 0 ? (0, 1) : float.SinCos(float.DegreesToRadians(Rotation));
            var place = LocalPosition;
            return new(cos * Scale.X, sin * Scale.X, -sin * Scale.Y, cos * Scale.Y, place.X, place.Y);
        }
    }

    Matrix3x2 InverseMatrix => Matrix3x2.Invert(WorldMatrix, out var inverse) ? inverse : default;

    public Vector2 ToWorld(Vector2 localPoint) => Vector2.Transform(localPoint, WorldMatrix);
    public Vector2 ToLocal(Vector2 worldPoint) => Vector2.Transform(worldPoint, InverseMatrix);
    public Vector2 DirectionToWorld(Vector2 localDirection) => Vector2.TransformNormal(localDirection, WorldMatrix);
    public Vector2 DirectionToLocal(Vector2 worldDirection) => Vector2.TransformNormal(worldDirection, InverseMatrix);

    /// <summary>Turns the object so that its x axis points in this direction of the world.</summary>
    public void PointAlong(Vector2 worldDirection) => WorldRotation = Degrees(worldDirection);

    static float Degrees(Vector2 direction) => float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));

    void KeepPlace(Matrix3x2 world, float z, Vector2 worldScale)
    {
        WorldZ = z;
        if (!Matrix3x2.Invert(Parent!.WorldMatrix, out var inverse)) return;
        var local = world * inverse;
        Vector2 across = new(local.M11, local.M12), up = new(local.M21, local.M22);
        // The matrix does not show which axis was mirrored, and mirroring the wrong one would turn the object upside down.
        var mirror = worldScale.X * Parent.WorldScale.X < 0 ? -1 : 1;
        Scale = new(across.Length() * mirror, up.Length() * (local.GetDeterminant() < 0 ? -mirror : mirror));
        Rotation = Degrees(across * mirror);
        Position = world.Translation;
    }
}
