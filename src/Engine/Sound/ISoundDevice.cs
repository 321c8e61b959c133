namespace Vorniks.Engine;

/// <summary>Where the two sources send their sound. No call waits or fails.</summary>
interface ISoundDevice
{
    void Play(Shot shot);
    void StopEffects();
    void SetEffectsVolume(float volume);

    /// <summary>Null ends the music.</summary>
    void PlayMusic(MusicFile? music);

    void SetMusicVolume(float volume);
    void SetPaused(bool isPaused);
}

/// <summary>One playing of an effect.</summary>
readonly record struct Shot(string Path, SoundClip Clip, float Volume, float Semitones)
{
    public float Speed => MathF.Pow(2, Semitones / 12);
    public double Seconds => Clip.Seconds / Speed;
}

/// <param name="Failed">Told the reason, on any thread, when the file turns out to be broken.</param>
sealed record MusicFile(string FullPath, Action<string> Failed);
