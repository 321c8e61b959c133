namespace Vorniks.Engine;

/// <param name="Volume">The volume of the sound itself, multiplied by that of the source.</param>
public readonly record struct PlayedSound(string Path, float Volume, float Semitones);

/// <summary>The sound device of a game without a window. It only records what it is asked to play.</summary>
public sealed class SilentDevice : ISoundDevice
{
    readonly Recent<PlayedSound> played = new();
    float effectsVolume = 1;

    /// <summary>The latest effects, the oldest first.</summary>
    public IReadOnlyList<PlayedSound> Played => played.ToArray();

    /// <summary>How many times a track was started from the beginning.</summary>
    public int MusicStarts { get; private set; }

    public void Forget() => played.Clear();

    void ISoundDevice.Play(Shot shot) => played.Add(new(shot.Path, shot.Volume * effectsVolume, shot.Semitones));
    void ISoundDevice.SetEffectsVolume(float volume) => effectsVolume = volume;
    void ISoundDevice.PlayMusic(MusicFile? music) => MusicStarts += music == null ? 0 : 1;
    void ISoundDevice.StopEffects() { }
    void ISoundDevice.SetMusicVolume(float volume) { }
    void ISoundDevice.SetPaused(bool isPaused) { }
}
