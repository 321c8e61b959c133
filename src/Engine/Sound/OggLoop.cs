using NVorbis;

namespace Vorniks.Engine;

/// <summary>An Ogg Vorbis file as endless samples: its first follows right on its last.</summary>
sealed class OggLoop : IDisposable
{
    readonly FileStream file;
    VorbisReader reader;

    public OggLoop(string path)
    {
        file = File.OpenRead(path);
        try
        {
            reader = new VorbisReader(file, closeOnDispose: false);
            if (Channels > 2) throw new InvalidDataException("It is neither mono nor stereo.");
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    public int Channels => reader.Channels;
    public int Rate => reader.SampleRate;

    public void Fill(float[] samples)
    {
        for (var filled = 0; filled < samples.Length;)
        {
            var read = Read(samples, filled);
            if (read == 0)
            {
                Rewind();
                read = Read(samples, filled);
            }
            filled += read > 0 ? read : throw new InvalidDataException("It holds no sound.");
        }
    }

    public void Dispose()
    {
        reader.Dispose();
        file.Dispose();
    }

    int Read(float[] samples, int from) => reader.ReadSamples(samples, from, samples.Length - from);

    // A new reader makes every round the same as the first, to the sample; seeking does not promise that.
    void Rewind()
    {
        reader.Dispose();
        file.Position = 0;
        reader = new VorbisReader(file, closeOnDispose: false);
    }
}
