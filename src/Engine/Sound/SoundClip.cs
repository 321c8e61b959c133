using System.Runtime.InteropServices;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Vorniks.Engine;

/// <summary>An effect in memory: samples of 16 bits, the channels taking turns.</summary>
sealed class SoundClip(string path, ReadOnlyMemory<byte> samples, int channels, int rate)
{
    const int Uncompressed = 1;

    public string Path => path;
    public ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(samples.Span);
    public int Channels => channels;
    public int Rate => rate;
    public double Seconds => samples.Length / (2.0 * channels * rate);

    public static SoundClip FromWave(string path, byte[] file)
    {
        if (file.Length < 12 || !file.StartsWith("RIFF"u8) || !file.AsSpan(8).StartsWith("WAVE"u8))
            throw new InvalidDataException("It is not a wave file.");
        var format = Chunk(file, "fmt "u8).Span;
        if (format is not [Uncompressed, 0, 1 or 2, 0, _, _, _, _, _, _, _, _, _, _, 16, 0, ..] || ReadInt32LittleEndian(format[4..]) <= 0)
            throw new InvalidDataException("It is not mono or stereo PCM of 16 bits.");
        var (samples, channels) = (Chunk(file, "data"u8), format[2]);
        return new(path, samples[..^(samples.Length % (2 * channels))], channels, ReadInt32LittleEndian(format[4..]));
    }

    static ReadOnlyMemory<byte> Chunk(byte[] file, ReadOnlySpan<byte> name)
    {
        for (var at = 12; at + 8 <= file.Length;)
        {
            var length = ReadInt32LittleEndian(file.AsSpan(at + 4));
            if (length < 0 || length > file.Length - at - 8) break;
            if (file.AsSpan(at).StartsWith(name)) return file.AsMemory(at + 8, length);
            at += 8 + length + length % 2;
        }
        throw new InvalidDataException("It is cut short.");
    }
}
