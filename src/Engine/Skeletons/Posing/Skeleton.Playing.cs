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
    /// Starts an animation. The animations of all tracks are added to the pose at rest; the highest track determines the pictures and the
    /// draw order. The previous animation of this track fades out and reports nothing more, and the track's queue is cleared. An animation
    /// that has ended keeps its last pose.
    /// </summary>
    /// <param name="completed">
    /// Called with the animation's name at its end, or after each round of a loop. If it is played often, keep the delegate in a field, to
    /// avoid garbage.
    /// </param>
    public void Play(
        int track, string animation, bool loop = false, float fade = UsualFade, float speed = 1, Action<string>? completed = null) =>
        Changed(track).Play(new(Rig.Animation(animation), fade, loop, speed, Completed: completed));

    /// <summary>Plays an animation after the previous one, or after the current round of a loop. An empty track plays it at once.</summary>
    public void Queue(
        int track, string animation, bool loop = false, float fade = UsualFade, float speed = 1, Action<string>? completed = null) =>
        Changed(track).Queue(new(Rig.Animation(animation), fade, loop, speed, Completed: completed));

    /// <summary>Empties the track later. Does nothing if the track is already empty.</summary>
    /// <param name="delay">In seconds, from the start of the previous animation; 0 waits for its end.</param>
    /// <param name="stopped">Called with the name of the animation that leaves the track.</param>
    public void QueueStop(int track, float fade = UsualFade, float delay = 0, Action<string>? stopped = null) =>
        tracks[track].Queue(new(null, fade, Delay: delay, Completed: stopped));

    public void Stop(int track, float fade = UsualFade) => Changed(track).Play(new(null, fade));

    public void StopAll(float fade = UsualFade)
    {
        for (var track = 0; track < TrackCount; track++) Stop(track, fade);
    }

    /// <summary>The name of the animation on the track, even if it has ended; null if the track is empty.</summary>
    public string? AnimationOn(int track) => tracks[track].Animation?.Name;

    /// <summary>Whether any track plays this animation, and has not reached its end yet.</summary>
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
        // If a callback updates the skeleton, it gets a new pose, but time must not pass twice.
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
