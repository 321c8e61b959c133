using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>A white shape that is painted by the game, such as a letter, and needs no decoding.</summary>
/// <param name="opacities">
/// One byte per pixel, top row first. Fill the array before the texture is first drawn, because the renderer copies it then.
/// </param>
public sealed class MemoryTexture(string name, int width, int height, byte[] opacities)
    : Texture(name, width, height, NeverDecoded), IPixels
{
    static readonly Reader NeverDecoded = (_, _) =>
        throw new NotSupportedException("A painted texture is never decoded; read its pixels directly.");

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void IPixels.Read(int x, int y, Span<uint> to)
    {
        var from = opacities.AsSpan(y * Width + x, to.Length);
        for (var i = 0; i < to.Length; i++) to[i] = from[i] * 0x01010101u;
    }
}
