using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>An effect in memory: samples of 16 bits, the channels taking turns.</summary>
sealed class SoundClip(string path, ReadOnlyMemory<byte> samples, int channels, int rate)
{
    public string Path => path;
    public ReadOnlySpan<short> Samples => MemoryMarshal.Cast<byte, short>(samples.Span);
    public int Channels => channels;
    public int Rate => rate;
    public double Seconds => samples.Length / (2.0 * channels * rate);

    public static SoundClip FromWave(string path, byte[] file)
    {
        var header = WaveHeader.Read(new MemoryStream(file));
        return new(path, file.AsMemory(header.Start, header.Length), header.Channels, header.Rate);
    }
}
