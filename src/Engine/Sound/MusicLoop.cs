using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>Reads a wave file piece by piece, in an endless loop without a gap.</summary>
sealed class MusicLoop : IDisposable
{
    const int PieceLength = 16384;

    readonly short[] piece = new short[PieceLength];
    readonly FileStream file;

    public MusicLoop(string path)
    {
        file = new(path, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        try
        {
            Header = WaveHeader.Read(file);
            if (Header.Length == 0) throw new InvalidDataException("It holds no sound.");
        }
        catch
        {
            file.Dispose();
            throw;
        }
        file.Position = Header.Start;
    }

    public WaveHeader Header { get; }

    /// <summary>Returns the next samples, which are valid until the next call.</summary>
    public ReadOnlySpan<short> NextPiece()
    {
        if (file.Position == Header.End) file.Position = Header.Start;
        var samples = piece.AsSpan(0, (int)Math.Min(PieceLength, (Header.End - file.Position) / sizeof(short)));
        file.ReadExactly(MemoryMarshal.AsBytes(samples));
        return samples;
    }

    public void Dispose() => file.Dispose();
}
