/*
 * Decodes each OGG file named on the command line into a 16-bit WAV file beside it, several at
 * once. Samples go to a .part file first, which takes the final name only once Unpack has closed
 * it.
 */
using NVorbis;

Parallel.ForEach(args, ogg =>
{
    // An interrupted build must not leave half a track, which the next build would take for finished.
    var unfinished = Path.ChangeExtension(ogg, ".part");
    Unpack(ogg, unfinished);
    File.Move(unfinished, Path.ChangeExtension(ogg, ".wav"), overwrite: true);
});

static void Unpack(string ogg, string wave)
{
    const int HeaderLength = 44;
    using var reader = new VorbisReader(ogg);
    using var writer = new BinaryWriter(File.Create(wave));
    // The header needs sizes that are known only after decoding, so its 44 bytes are skipped here
    // and filled in at the end.
    writer.Seek(HeaderLength, SeekOrigin.Begin);
    var samples = new float[16384];
    while (reader.ReadSamples(samples, 0, samples.Length) is > 0 and var count)
        foreach (var sample in samples.AsSpan(0, count)) writer.Write((short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));

    var (length, frameLength) = ((int)writer.BaseStream.Length, sizeof(short) * reader.Channels);
    writer.Seek(0, SeekOrigin.Begin);
    // The RIFF size leaves out its own tag and size field, 8 bytes together.
    writer.Write([
        .. "RIFF"u8, .. Long(length - 8), .. "WAVE"u8,
        .. "fmt "u8, .. Long(16), .. Short(1), .. Short(reader.Channels), .. Long(reader.SampleRate),
        .. Long(reader.SampleRate * frameLength), .. Short(frameLength), .. Short(16),
        .. "data"u8, .. Long(length - HeaderLength),
    ]);
}

static byte[] Short(int value) => BitConverter.GetBytes((short)value);
static byte[] Long(int value) => BitConverter.GetBytes(value);
