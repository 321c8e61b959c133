namespace Vorniks.Engine;

/// <summary>A sound effect. Its samples stay in the file until the sound device needs them and makes a copy of its own.</summary>
sealed class SoundClip(string file, WaveHeader header)
{
    public string FullPath => file;
    public WaveHeader Header => header;
    public double Seconds => header.Length / (2.0 * header.Channels * header.Rate);

    public static SoundClip Open(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 128);
        return new(file, WaveHeader.Read(stream));
    }
}
