namespace Vorniks.Engine;

/// <summary>Short sounds that overlap. When too many ring at once, the one nearest to its end gives way.</summary>
public sealed class EffectsSource
{
    const float WidestShift = 24;

    readonly World world = World.Current;
    double quietAt;

    /// <summary>From 0 to 1, for the source as a whole: also for what still rings.</summary>
    public float Volume
    {
        get;
        set
        {
            if (field != Sounds.Limit(value)) Sounds.Output.SetEffectsVolume(field = Sounds.Limit(value));
        }
    } = 1;

    /// <summary>Counted in steps, so the answer is the same with and without a sound card.</summary>
    public bool IsPlaying => world.RealSeconds < quietAt;

    /// <summary>Looks into the file now instead of at its first use, on any thread. False when it is missing or broken.</summary>
    public static bool Preload(string path) => Clip(path) != null;

    /// <param name="volume">Of this one sound, times <see cref="Volume"/>.</param>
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
