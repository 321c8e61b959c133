namespace Vorniks;

/// <summary>Plays the effects of the sound table and the music, as loud as the player's settings say.</summary>
public sealed partial class SoundManager : Manager<SoundManager>
{
    const string BackgroundMusic = "Music/leisure-game-music";
    const float MusicShare = .3f;

    /// <summary>Empty until <see cref="InitSound"/>.</summary>
    readonly Dictionary<string, (string Path, float Volume)> sounds = [];

    bool ready;

    public void InitSound()
    {
        foreach (var row in CSVLoader.LoadMultiple("GameDesign/Sounds/sounds"))
            sounds[row.StringValue("sound_id")] = ("Sounds/" + row.StringValue("sound_file"), (float)row.DoubleValue("sound_volume"));
        ready = true;
        if (Simulation.IsOn) return;
        string[] paths = [.. sounds.Values.Select(sound => sound.Path)];
        Resources.ReadAhead(() => Array.ForEach(paths, path => EffectsSource.Preload(path)));
    }

    /// <summary>An id that the table lacks is silent.</summary>
    public void PlaySoundEffect(string? soundId, float semitones = 0)
    {
        if (soundId == null || !IsAudible || !sounds.TryGetValue(soundId, out var sound)) return;

        // Each keeps its own volume: on the source it would also change those that still ring.
        Sounds.Effects.Volume = VolumeOfLevel(GameManager.Instance.soundVolume);
        Sounds.Effects.Play(sound.Path, sound.Volume, semitones);
    }

    /// <summary>Music that plays already only takes on the volume of the settings.</summary>
    public void PlayMusic()
    {
        if (!ready || GameManager.Instance.musicVolume == 0) return;
        Sounds.Music.Volume = VolumeOfLevel(GameManager.Instance.musicVolume) * MusicShare;
        if (!Sounds.Music.IsPlaying) Sounds.Music.Play(BackgroundMusic);
    }

    public void StopMusic() => Sounds.Music.Stop();
    public void StopAllSounds() => Sounds.StopAll();

    protected override void OnDropped() => StopAllSounds();

    bool IsAudible => ready && !Simulation.IsOn && GameManager.Instance.soundVolume != 0;

    static float VolumeOfLevel(int level) => level switch { <= 0 => 0, 1 => .3f, 2 => .6f, _ => 1 };
}
