using static System.Buffers.Binary.BinaryPrimitives;

namespace Vorniks.Engine;

/// <summary>Describes the samples of a wave file, which have 16 bits each, and whose channels alternate.</summary>
/// <param name="Start">Where the samples begin in the file, in bytes. The length is in bytes, too.</param>
readonly record struct WaveHeader(int Channels, int Rate, int Start, int Length)
{
    const int Uncompressed = 1, FirstChunk = 12, FormatLength = 16;

    public int End => Start + Length;

    public static WaveHeader Read(Stream file)
    {
        Span<byte> bytes = stackalloc byte[FormatLength];
        file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
        if (!bytes.StartsWith("RIFF"u8) || !bytes[8..].StartsWith("WAVE"u8)) throw new InvalidDataException("It is not a wave file.");

        var isWhole = SeekChunk(file, "fmt "u8) >= FormatLength;
        if (isWhole) file.ReadExactly(bytes);
        var (channels, rate) = (bytes[2], ReadInt32LittleEndian(bytes[4..]));
        if (!isWhole || bytes is not [Uncompressed, 0, 1 or 2, 0, .., 16, 0] || rate <= 0)
            throw new InvalidDataException("It is not mono or stereo PCM of 16 bits.");

        var length = SeekChunk(file, "data"u8);
        return new(channels, rate, (int)file.Position, length - length % (sizeof(short) * channels));
    }

    /// <returns>The length of the chunk.</returns>
    static int SeekChunk(Stream file, ReadOnlySpan<byte> name)
    {
        Span<byte> head = stackalloc byte[8];
        for (file.Position = FirstChunk; file.Position + head.Length <= file.Length;)
        {
            file.ReadExactly(head);
            var length = ReadInt32LittleEndian(head[4..]);
            if (length < 0 || length > file.Length - file.Position) break;
            if (head.StartsWith(name)) return length;
            file.Position += length + length % 2;
        }
        throw new InvalidDataException("It is cut short.");
    }
}
