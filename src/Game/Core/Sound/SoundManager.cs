namespace Vorniks;

/// <summary>Plays the effects of the sound table, and the music, at the volume that the player has set.</summary>
public sealed partial class SoundManager : Manager<SoundManager>
{
    const string BackgroundMusic = "Music/leisure-game-music";
    const float MusicShare = .3f;
    const double ShortestPause = .03, LongerPause = .1;

    /// <summary>Empty until <see cref="InitSound"/>.</summary>
    readonly Dictionary<string, Effect> sounds = [];

    double shortestPause = ShortestPause;
    bool ready;

    public void InitSound()
    {
        foreach (var row in CSVLoader.LoadMultiple("GameDesign/Sounds/sounds"))
            sounds[row.StringValue("sound_id")] = new("Sounds/" + row.StringValue("sound_file"), (float)row.DoubleValue("sound_volume"));
        ready = true;
        if (Simulation.IsOn) return;
        string[] paths = [.. sounds.Values.Select(sound => sound.Path)];
        Resources.ReadAhead(() => Array.ForEach(paths, path => EffectsSource.Preload(path)));
    }

    /// <summary>
    /// Plays nothing if the table lacks the id, or if the same sound has only just begun: a tap that triggers the same sound twice must not
    /// be louder.
    /// </summary>
    public void PlaySoundEffect(string? soundId, float semitones = 0)
    {
        if (soundId == null || !IsAudible || !sounds.TryGetValue(soundId, out var sound)) return;
        if (Time.Real - sound.BegunAt < shortestPause) return;
        sound.BegunAt = Time.Real;

        // This is the volume for all sounds. Each sound's own volume is passed to Play, because setting it here would also change the
        // sounds that are still playing.
        Sounds.Effects.Volume = VolumeOfLevel(Game.soundVolume);
        Sounds.Effects.Play(sound.Path, sound.Volume, semitones);
    }

    /// <summary>For actions that are repeated many times a second: each of their sounds is played ten times a second at most.</summary>
    public void Sparingly(Action deed)
    {
        shortestPause = LongerPause;
        try
        {
            deed();
        }
        finally
        {
            shortestPause = ShortestPause;
        }
    }

    /// <summary>If the music is already playing, this only updates its volume.</summary>
    public void PlayMusic()
    {
        if (!ready || Game.musicVolume == 0) return;
        Sounds.Music.Volume = VolumeOfLevel(Game.musicVolume) * MusicShare;
        if (!Sounds.Music.IsPlaying) Sounds.Music.Play(BackgroundMusic);
    }

    /// <summary>
    /// Silences everything until <see cref="PlayMusic"/>. The music goes on silently: otherwise it would start over after every video.
    /// </summary>
    public void Mute()
    {
        Sounds.Effects.Stop();
        Sounds.Music.Volume = 0;
    }

    public void StopMusic() => Sounds.Music.Stop();
    public void StopAllSounds() => Sounds.StopAll();

    protected override void OnDropped() => StopAllSounds();

    bool IsAudible => ready && !Simulation.IsOn && Game.soundVolume != 0;

    static float VolumeOfLevel(int level) => level switch { <= 0 => 0, 1 => .3f, 2 => .6f, _ => 1 };

    sealed record Effect(string Path, float Volume)
    {
        public double BegunAt { get; set; } = double.NegativeInfinity;
    }
}
