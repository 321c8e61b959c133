using NVorbis;

namespace Vorniks.Engine;

/// <summary>
/// An Ogg Vorbis file as endless pieces of samples: its first follows right on its last. What is decoded is kept (10 MB a minute),
/// because the decoder makes half a megabyte of garbage for each second of music, and the game runs for days.
/// </summary>
sealed class OggLoop : IDisposable
{
    readonly List<short[]> pieces = [];
    readonly float[] decoded = new float[16384];
    VorbisReader? reader;
    int next;

    public OggLoop(string path)
    {
        reader = new VorbisReader(path);
        (Path, Channels, Rate) = (path, reader.Channels, reader.SampleRate);
    }

    public string Path { get; }
    public int Channels { get; }
    public int Rate { get; }

    public void Rewind() => next = 0;

    public ReadOnlySpan<short> NextPiece()
    {
        if (next == pieces.Count) DecodeAhead(1);
        if (next == pieces.Count) Rewind();
        if (pieces.Count == 0 || Channels > 2) throw new InvalidDataException("It holds no mono or stereo sound.");
        return pieces[next++];
    }

    public void DecodeAhead(int count)
    {
        for (; count > 0 && reader != null; count--)
        {
            var length = reader.ReadSamples(decoded, 0, decoded.Length);
            if (length == 0) Dispose();
            else Keep(decoded.AsSpan(0, length));
        }
    }

    public void Dispose()
    {
        reader?.Dispose();
        reader = null;
    }

    void Keep(ReadOnlySpan<float> samples)
    {
        // Pinned, so that no collection spends its time on moving them.
        var piece = GC.AllocateUninitializedArray<short>(samples.Length, pinned: true);
        for (var i = 0; i < piece.Length; i++) piece[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        pieces.Add(piece);
    }
}
