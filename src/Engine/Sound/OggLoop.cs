using System.Runtime.InteropServices;
using NVorbis;

namespace Vorniks.Engine;

/// <summary>
/// An Ogg Vorbis file as endless pieces of samples: its first follows right on its last. The decoder makes most of a megabyte of garbage
/// for each second of music, and the game runs for days, so it runs once; its 10 MB a minute are kept in a temporary file.
/// </summary>
sealed class OggLoop : IDisposable
{
    const int PieceLength = 16384;

    readonly float[] decoded = new float[PieceLength];
    readonly short[] piece = new short[PieceLength];
    readonly Stream kept;
    VorbisReader? reader;
    long next, end;

    public OggLoop(string path)
    {
        reader = new VorbisReader(path);
        (Path, Channels, Rate, kept) = (path, reader.Channels, reader.SampleRate, OpenStore());
    }

    public string Path { get; }
    public int Channels { get; }
    public int Rate { get; }

    public void Rewind() => next = 0;

    /// <summary>Valid until the next call of any kind.</summary>
    public ReadOnlySpan<short> NextPiece()
    {
        if (next == end) DecodeAhead(1);
        if (next == end) Rewind();
        if (end == 0 || Channels > 2) throw new InvalidDataException("It holds no mono or stereo sound.");
        var samples = piece.AsSpan(0, (int)Math.Min(PieceLength, (end - next) / sizeof(short)));
        kept.Position = next;
        kept.ReadExactly(MemoryMarshal.AsBytes(samples));
        next = kept.Position;
        return samples;
    }

    public void DecodeAhead(int count)
    {
        for (; count > 0 && reader != null; count--)
        {
            var length = reader.ReadSamples(decoded, 0, decoded.Length);
            if (length == 0) CloseReader();
            else Keep(decoded.AsSpan(0, length));
        }
    }

    public void Dispose()
    {
        CloseReader();
        kept.Dispose();
    }

    static Stream OpenStore()
    {
        try
        {
            var name = System.IO.Path.GetTempFileName();
            var file = new FileStream(name, FileMode.Open, FileAccess.ReadWrite, FileShare.Delete, bufferSize: 0);
            // It lasts while it is open, and not even a killed game leaves it behind.
            File.Delete(name);
            return file;
        }
        catch (Exception fault) when (SafeFile.IsDiskTrouble(fault))
        {
            return new MemoryStream();
        }
    }

    void Keep(ReadOnlySpan<float> samples)
    {
        for (var i = 0; i < samples.Length; i++) piece[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        kept.Position = end;
        kept.Write(MemoryMarshal.AsBytes(piece.AsSpan(0, samples.Length)));
        end = kept.Position;
    }

    void CloseReader()
    {
        reader?.Dispose();
        reader = null;
    }
}
