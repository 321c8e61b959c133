namespace Vorniks.Engine;

/// <summary>Plays one track at a time, and repeats it without a gap. The music pauses while the game is minimised.</summary>
public sealed class MusicSource
{
    readonly World world = World.Current;
    readonly HashSet<string> unplayable = [];

    /// <summary>From 0 to 1. Changing it does not restart the track.</summary>
    public float Volume
    {
        get;
        set
        {
            if (field != Sounds.Limit(value)) Sounds.Output.SetMusicVolume(field = Sounds.Limit(value));
        }
    } = 1;

    /// <summary>The path of the track that is playing, or null.</summary>
    public string? Track { get; private set; }

    public bool IsPlaying => Track != null;

    /// <summary>Plays a track from its beginning, instead of the current one.</summary>
    public void Play(string path)
    {
        Stop();
        if (unplayable.Contains(path)) return;
        if (Resources.FindFile(path + ".wav") is not { } file)
        {
            GiveUp(path, "There is no such file.");
            return;
        }
        Track = path;
        Sounds.Output.PlayMusic(new MusicFile(file, reason => world.Post(() => GiveUp(path, reason))));
    }

    public void Stop()
    {
        Track = null;
        Sounds.Output.PlayMusic(null);
    }

    void GiveUp(string path, string reason)
    {
        if (Track == path) Stop();
        if (unplayable.Add(path)) Log.Error($"The music \"{path}\" cannot be played: {reason}");
    }
}
