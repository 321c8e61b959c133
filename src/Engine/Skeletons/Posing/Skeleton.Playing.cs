namespace Vorniks.Engine;

partial class Skeleton
{
    public const int TrackCount = 8;
    const float UsualFade = .1f;

    readonly Track[] tracks = [.. Enumerable.Range(0, TrackCount).Select(_ => new Track())];
    bool isAdvancing;

    /// <summary>Called when an animation on any track reaches one of its events, with the event's name.</summary>
    public Action<string>? Happened { get; set; }

    /// <summary>
    /// Starts an animation. Those of all tracks add up on the pose at rest; the highest track decides pictures and draw order. What
    /// this track played fades out and reports nothing more; what was queued is forgotten. One that has ended keeps its last pose.
    /// </summary>
    /// <param name="completed">
    /// Hears the animation's name at its end, from a loop each time round. Keep the delegate in a field where shots come fast.
    /// </param>
    public void Play(
        int track, string animation, bool loop = false, float fade = UsualFade, float speed = 1, Action<string>? completed = null) =>
        Changed(track).Play(new(Rig.Animation(animation), fade, loop, speed, Completed: completed));

    /// <summary>Plays it when what is before it on the track has ended, a loop its round; on an empty track at once.</summary>
    public void Queue(
        int track, string animation, bool loop = false, float fade = UsualFade, float speed = 1, Action<string>? completed = null) =>
        Changed(track).Queue(new(Rig.Animation(animation), fade, loop, speed, Completed: completed));

    /// <summary>Empties the track later. Does nothing on an empty one.</summary>
    /// <param name="delay">Seconds from the start of the animation before it; 0 waits for its end.</param>
    /// <param name="stopped">Hears the name of the animation as it leaves.</param>
    public void QueueStop(int track, float fade = UsualFade, float delay = 0, Action<string>? stopped = null) =>
        tracks[track].Queue(new(null, fade, Delay: delay, Completed: stopped));

    public void Stop(int track, float fade = UsualFade) => Changed(track).Play(new(null, fade));

    public void StopAll(float fade = UsualFade)
    {
        for (var track = 0; track < TrackCount; track++) Stop(track, fade);
    }

    /// <summary>What is on the track, even if it has ended; null for nothing.</summary>
    public string? AnimationOn(int track) => tracks[track].Animation?.Name;

    /// <summary>On any track, and not at its end yet.</summary>
    public bool IsPlaying(string animation)
    {
        foreach (var track in tracks)
            if (!track.HasEnded && track.Animation?.Name == animation) return true;
        return false;
    }

    Track Changed(int track)
    {
        isStale = true;
        return tracks[track];
    }

    void Advance(float seconds)
    {
        // A callback that updates the skeleton gets a new pose, but time passes only once.
        if (seconds <= 0 || isAdvancing) return;
        try
        {
            isAdvancing = true;
            foreach (var track in tracks) track.IsNew = false;
            foreach (var track in tracks)
                if (!track.IsIdle) track.Advance(seconds, this);
        }
        finally
        {
            isAdvancing = false;
        }
    }
}
