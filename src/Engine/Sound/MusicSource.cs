namespace Vorniks.Engine;

/// <summary>One track at a time, read while it plays and repeated without a gap. It waits while the game is minimised.</summary>
public sealed class MusicSource
{
    readonly World world = World.Current;
    readonly HashSet<string> unplayable = [];

    /// <summary>From 0 to 1. A change does not start the track again.</summary>
    public float Volume
    {
        get;
        set
        {
            if (field != Sounds.Limit(value)) Sounds.Output.SetMusicVolume(field = Sounds.Limit(value));
        }
    } = 1;

    /// <summary>The path of what plays, or null.</summary>
    public string? Track { get; private set; }

    public bool IsPlaying => Track != null;

    /// <summary>From its beginning, in place of whatever plays.</summary>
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
