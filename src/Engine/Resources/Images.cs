using System.Buffers.Binary;
using StbImageSharp;

namespace Vorniks.Engine;

/// <summary>Decodes pictures that do not come from the atlas, such as avatars and downloads.</summary>
static class Images
{
    /// <summary>
    /// In pixels. Larger images are refused: even a tiny file can claim any size, and some graphics cards support no more than this.
    /// </summary>
    const int LongestSide = 4096;

    static ReadOnlySpan<byte> Png => [0x89, 0x50, 0x4E, 0x47];
    static ReadOnlySpan<byte> Jpeg => [0xFF, 0xD8, 0xFF];

    public static Sprite? Decode(byte[] bytes, string name)
    {
        if (Read(bytes) is not { } image) return null;
        var pixels = image.Data;
        for (var i = 0; i < pixels.Length; i += 4)
            for (var channel = i; channel < i + 3; channel++)
                pixels[channel] = (byte)((pixels[channel] * pixels[i + 3] + 127) / 255);
        return new Sprite(new Texture(name, image.Width, image.Height, () => pixels));
    }

    static ImageResult? Read(byte[] bytes)
    {
        if (bytes.AsSpan().StartsWith(Png) ? !HoldsItsChunks(bytes) : !bytes.AsSpan().StartsWith(Jpeg)) return null;
        try
        {
            return ImageInfo.FromStream(new EndingStream(bytes)) is { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide }
                ? ImageResult.FromStream(new EndingStream(bytes), ColorComponents.RedGreenBlueAlpha)
                : null;
        }
        catch (Exception)
        {
            // Damaged bytes can cause any exception, because the decoder has none of its own for them.
            return null;
        }
    }

    // The decoder allocates whatever a PNG chunk claims to contain, even a gigabyte, so the lengths are checked first.
    static bool HoldsItsChunks(ReadOnlySpan<byte> png)
    {
        const int Signature = 8, Frame = 12;
        for (long at = Signature; at + Frame <= png.Length; at += Frame + (long)BinaryPrimitives.ReadUInt32BigEndian(png[(int)at..]))
            if (png[((int)at + 4)..].StartsWith("IEND"u8)) return true;
        return false;
    }

    // The decoder reads zeros after the end of a stream, and would search a truncated JPEG for its next marker forever. This stream throws
    // instead.
    sealed class EndingStream(byte[] bytes) : MemoryStream(bytes)
    {
        public override int ReadByte() => base.ReadByte() is >= 0 and var next ? next : throw new EndOfStreamException();
    }
}
