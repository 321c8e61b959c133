namespace Vorniks.Engine;

/// <summary>Plays short sounds, which may overlap. If there are too many, a new one replaces the one closest to its end.</summary>
public sealed class EffectsSource
{
    const float WidestShift = 24;

    readonly World world = World.Current;
    double quietAt;

    /// <summary>From 0 to 1, for all effects together, including those that are already playing.</summary>
    public float Volume
    {
        get;
        set
        {
            if (field != Sounds.Limit(value)) Sounds.Output.SetEffectsVolume(field = Sounds.Limit(value));
        }
    } = 1;

    /// <summary>Calculated from the steps, so that the answer is the same with and without a sound card.</summary>
    public bool IsPlaying => world.RealSeconds < quietAt;

    /// <summary>Reads the file's header now, not at its first use. Works on any thread. False if the file is missing or damaged.</summary>
    public static bool Preload(string path) => Clip(path) != null;

    /// <param name="volume">The volume of this one sound, which is multiplied by <see cref="Volume"/>.</param>
    /// <param name="semitones">12 is an octave higher and twice as fast.</param>
    public void Play(string path, float volume = 1, float semitones = 0)
    {
        if (world.IsPaused || Clip(path) is not { } clip) return;
        var shot = new Shot(path, clip, Sounds.Limit(volume), Math.Clamp(semitones, -WidestShift, WidestShift));
        quietAt = Math.Max(quietAt, world.RealSeconds + shot.Seconds);
        Sounds.Output.Play(shot);
    }

    public void Stop()
    {
        quietAt = 0;
        Sounds.Output.StopEffects();
    }

    static SoundClip? Clip(string path) => Resources.Parsed(path, SoundClip.Open);
}
