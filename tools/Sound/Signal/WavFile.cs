/*
 * Write puts float channels into interleaved 16-bit PCM behind a 44-byte header, and
 * ReadFirstChannel turns such a file back into floats, keeping one channel. Reading relies on the
 * fixed layout from WriteHeader: it takes the channel count from its place and everything after
 * the header as frames.
 */
namespace Vorniks.Tools.Sound;

/// <summary>Reads and writes 16-bit WAV files with the plain header that this tool gives them.</summary>
static class WavFile
{
    const int HeaderBytes = 44, ChannelCountAt = 22;

    /// <summary>
    /// The first channel sets the number of frames, so the others need at least as many samples.
    /// </summary>
    public static void Write(string file, params float[][] channels)
    {
        using var writer = new BinaryWriter(File.Create(file));
        WriteHeader(writer, channels.Length, channels[0].Length);
        var noise = new Noise(77);
        for (var i = 0; i < channels[0].Length; i++)
        {
            foreach (var samples in channels)
            {
                // Silence gets no dither, so that it stays silent.
                var dither = samples[i] == 0 ? 0 : 0.5 * (noise.Next() + noise.Next());
                // Clamping comes before the cast, which could not hold a louder sample: 1.2 gives
                // about 39320, and the file gets 32767.
                writer.Write((short)Math.Clamp(Math.Round(samples[i] * short.MaxValue + dither), short.MinValue, short.MaxValue));
            }
        }
    }

    public static float[] ReadFirstChannel(string file)
    {
        var bytes = File.ReadAllBytes(file);
        var frameBytes = 2 * bytes[ChannelCountAt];
        var samples = new float[(bytes.Length - HeaderBytes) / frameBytes];
        for (var i = 0; i < samples.Length; i++) samples[i] = BitConverter.ToInt16(bytes, HeaderBytes + i * frameBytes) / 32768f;
        return samples;
    }

    static void WriteHeader(BinaryWriter writer, int channels, int frames)
    {
        const short Pcm = 1, Bits = 16;
        const int FormatBytes = 16;
        var frameBytes = 2 * channels;
        writer.Write("RIFF"u8);
        // The RIFF size leaves out the 8 bytes of its own tag and size, so it is 36 plus the data.
        writer.Write(HeaderBytes - 8 + frames * frameBytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(FormatBytes);
        writer.Write(Pcm);
        writer.Write((short)channels);
        writer.Write(Audio.Rate);
        writer.Write(Audio.Rate * frameBytes);
        writer.Write((short)frameBytes);
        writer.Write(Bits);
        writer.Write("data"u8);
        writer.Write(frames * frameBytes);
    }
}
