namespace Vorniks.Engine;

/// <summary>
/// Plays effects and music. Both are .wav files, named by their path in the assets without extension. A missing or damaged file is logged
/// once, and stays silent. A minimised game is silent, too.
/// </summary>
public static class Sounds
{
    public static EffectsSource Effects => Shared.Made<EffectsSource>();
    public static MusicSource Music => Shared.Made<MusicSource>();

    /// <summary>For tests: shows which sounds would have been played.</summary>
    public static SilentDevice Silent => Output as SilentDevice
        ?? throw new InvalidOperationException("This game uses the real sound device, not the one for tests.");

    internal static ISoundDevice Output => Shared.Find<ISoundDevice>() ?? Shared.Set<ISoundDevice>(new SilentDevice());

    public static bool Exists(string path) => Resources.FindFile(path + ".wav") != null;

    public static void StopAll()
    {
        Effects.Stop();
        Music.Stop();
    }

    internal static void SetPaused(bool isPaused)
    {
        Shared.Find<EffectsSource>()?.Stop();
        Shared.Find<ISoundDevice>()?.SetPaused(isPaused);
    }

    internal static float Limit(float volume) => volume > 0 ? Math.Min(volume, 1) : 0;
}
