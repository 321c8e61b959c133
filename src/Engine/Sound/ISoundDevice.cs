namespace Vorniks.Engine;

/// <summary>The output for effects and music. Its calls neither wait nor fail.</summary>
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

/// <summary>An effect that is played once.</summary>
readonly record struct Shot(string Path, SoundClip Clip, float Volume, float Semitones)
{
    public float Speed => MathF.Pow(2, Semitones / 12);
    public double Seconds => Clip.Seconds / Speed;
}

/// <param name="Failed">Called with the reason, on any thread, if the file turns out to be damaged.</param>
sealed record MusicFile(string FullPath, Action<string> Failed);
