namespace Vorniks.Engine;

/// <summary>The state that an object inherits from its ancestors when it is drawn or hit-tested.</summary>
/// <param name="Transform">Maps the object's coordinates to the world's.</param>
/// <param name="Z">Larger is farther away.</param>
/// <param name="Clip">In world units; nothing outside is shown.</param>
readonly record struct DrawState(Matrix3x2 Transform, float Z, float Opacity, bool Grey, Rect Clip)
{
    public static DrawState Root => new(Matrix3x2.Identity, 0, 1, false, Camera.View);
}
