using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>Four corners, in order round the edge, that show a part of one picture.</summary>
struct Quad
{
    public Cutout Picture;
    public FourCorners Corners;
    public float Z;
}

[InlineArray(4)]
struct FourCorners
{
    Corner first;
}

/// <param name="Place">In the world, once it is in a quad.</param>
/// <param name="Pixel">On the texture, counted from the upper left.</param>
/// <param name="Colour">Premultiplied. Without opacity it only adds light.</param>
record struct Corner(Vector2 Place, Vector2 Pixel, Vector4 Colour)
{
    public static Corner Lerp(in Corner from, in Corner to, float share) => new(
        from.Place + (to.Place - from.Place) * share,
        from.Pixel + (to.Pixel - from.Pixel) * share,
        from.Colour + (to.Colour - from.Colour) * share);
}

/// <summary>A part of a texture in the form in which it is shown.</summary>
/// <param name="Halvings">How often it can be halved and still be sharp on the screen.</param>
readonly record struct Cutout(Texture Texture, Rect Pixels, int Halvings, bool Grey)
{
    public override int GetHashCode() => RuntimeHelpers.GetHashCode(Texture) + (((int)Pixels.Y * 4099 + (int)Pixels.X) * 8 + Halvings);
}
