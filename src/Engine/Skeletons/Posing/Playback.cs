namespace Vorniks.Engine;

/// <summary>An animation that runs on a track until another takes its place.</summary>
public sealed class Playback
{
    float age;
    float stopAfter = float.MaxValue;
    float stopFade;
    Action? stopped;
    bool ended;

    internal Playback(SkeletonAnimation animation, bool loops, float fadeIn)
    {
        Animation = animation;
        Loops = loops;
        FadeIn = fadeIn;
        Weight = fadeIn > 0 ? 0 : 1;
    }

    public SkeletonAnimation Animation { get; }
    public bool Loops { get; }
    /// <summary>Seconds since its start; loops begin again at 0.</summary>
    public float Time { get; set; }
    public float Speed { get; set; } = 1;
    /// <summary>How much of it shows: 0 nothing, 1 all.</summary>
    public float Weight { get; set; }
    /// <summary>Called at its end, and by loops each time round.</summary>
    public Action? Completed { get; set; }

    internal float FadeIn { get; }
    internal float FadeOut { get; set; }

    /// <summary>Leaves its track by itself, fading out; then "stopped" is called.</summary>
    public void StopAfter(float seconds, float fade = .1f, Action? stopped = null) =>
        (stopAfter, stopFade, this.stopped) = (seconds, fade, stopped);

    internal void Advance(float seconds, Tracks tracks, int track, Action<string>? happened)
    {
        var from = Time;
        age += seconds;
        Time += seconds * Speed;
        if (!ended) Tell(from, happened);
        if (Time >= Animation.Length) End();
        if (age < stopAfter || tracks[track] != this) return;
        tracks.Stop(track, stopFade);
        stopped?.Invoke();
    }

    /// <summary>Events between the last moment and now; a long step through a short loop meets them more than once.</summary>
    void Tell(float from, Action<string>? happened)
    {
        foreach (var (time, name) in Animation.Events)
        {
            if (!Loops && time >= from && (time < Time || Time >= Animation.Length)) happened?.Invoke(name);
            for (var at = time; Loops && at < Time; at += Animation.Length)
                if (at >= from) happened?.Invoke(name);
        }
    }

    void End()
    {
        Time = Loops ? Time % Animation.Length : Animation.Length;
        if (ended) return;
        ended = !Loops;
        Completed?.Invoke();
    }
}
