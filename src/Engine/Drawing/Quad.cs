using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>Four corners, in order round the edge, that show a part of one picture.</summary>
struct Quad
{
    /// <summary>A tolerance in world units: far less than a pixel, but more than the rounding errors of cutting.</summary>
    const float Hair = 1e-5f;

    public Cutout Picture;
    public FourCorners Corners;
    public float Z;

    public readonly Rect Bounds => Rect.Between(
        Vector2.MinNative(Vector2.MinNative(Corners[0].Place, Corners[1].Place), Vector2.MinNative(Corners[2].Place, Corners[3].Place)),
        Vector2.MaxNative(Vector2.MaxNative(Corners[0].Place, Corners[1].Place), Vector2.MaxNative(Corners[2].Place, Corners[3].Place)));

    /// <summary>True if the quad fills its <see cref="Bounds"/> and its colours are opaque.</summary>
    public readonly bool IsSolidRectangle
    {
        get
        {
            for (var i = 0; i < 4; i++)
            {
                var side = Vector2.Abs(Corners[i].Place - Corners[(i + 1) % 4].Place);
                if (Corners[i].Colour.W < 1 || side.X < Hair == side.Y < Hair) return false;
            }
            return true;
        }
    }

    /// <summary>A hash that stays the same for as long as the quad looks the same.</summary>
    public readonly ulong Fingerprint
    {
        get
        {
            var print = Mix((ulong)Picture.GetHashCode(), Picture.Grey ? 1ul << 32 : 0);
            var words = MemoryMarshal.Cast<Corner, ulong>(Corners);
            for (var i = 0; i < words.Length; i++) print = Mix(print, words[i]);
            return print;
        }
    }

    /// <summary>
    /// Adds to a 64-bit hash. <see cref="HashCode"/> has only 32 bits, which would collide with this many quads and frames.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ulong Mix(ulong print, ulong word)
    {
        print = (print ^ word) * 0x9e3779b97f4a7c15;
        return print ^ print >> 32;
    }

    /// <summary>
    /// Gets the transform from the world to the texture. Returns false for a sliver: its corners are almost on one line, and do not define
    /// a transform.
    /// </summary>
    public readonly bool TryMapToPixels(out Matrix3x2 map)
    {
        var a = Corners[0];
        var b = Corners[1];
        var c = Corners[2];
        var places = Spanning(a.Place, b.Place, c.Place);
        Matrix3x2.Invert(places, out map);
        map *= Spanning(a.Pixel, b.Pixel, c.Pixel);
        return Math.Abs(places.GetDeterminant()) > Bounds.Width * Bounds.Height / 100;
    }

    static Matrix3x2 Spanning(Vector2 a, Vector2 b, Vector2 c) => new(b.X - a.X, b.Y - a.Y, c.X - a.X, c.Y - a.Y, a.X, a.Y);
}

[InlineArray(4)]
struct FourCorners
{
    Corner first;
}

/// <param name="Place">In the coordinates of the object that is being drawn; in a finished quad, in world coordinates.</param>
/// <param name="Pixel">On the texture, counted from the upper left.</param>
/// <param name="Colour">Premultiplied. With an opacity of 0, it only adds light.</param>
record struct Corner(Vector2 Place, Vector2 Pixel, Vector4 Colour)
{
    public static Corner Lerp(in Corner from, in Corner to, float share) => new(
        from.Place + (to.Place - from.Place) * share,
        from.Pixel + (to.Pixel - from.Pixel) * share,
        from.Colour + (to.Colour - from.Colour) * share);
}

/// <summary>A part of a texture, at the size and in the colours in which it is shown.</summary>
/// <param name="Halvings">How often the picture can be halved and still look sharp on the screen.</param>
readonly record struct Cutout(Texture Texture, Rect Pixels, int Halvings, bool Grey)
{
    public override int GetHashCode() => RuntimeHelpers.GetHashCode(Texture) + (((int)Pixels.Y * 4099 + (int)Pixels.X) * 8 + Halvings);
}
