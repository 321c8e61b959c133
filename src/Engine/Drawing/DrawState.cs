namespace Vorniks.Engine;

/// <summary>What an object inherits from those above it when it is drawn or hit.</summary>
/// <param name="Transform">From the object to the world.</param>
/// <param name="Z">Larger is farther away.</param>
/// <param name="Clip">In world units; nothing shows outside.</param>
readonly record struct DrawState(Matrix3x2 Transform, float Z, float Opacity, bool Grey, Rect Clip)
{
    public static DrawState Root => new(Matrix3x2.Identity, 0, 1, false, Camera.View);
}
