namespace Vorniks.Engine;

/// <summary>Plays one animation after another. The same track is used for all of them, so that playing allocates nothing.</summary>
sealed class Track
{
    /// <summary>A tolerance in seconds, because sums of sixtieths fall just short of round times.</summary>
    const float Slack = 1e-4f;

    readonly Queue<Cue> waiting = new(1);
    readonly List<Leaver> leaving = new(2);
    Cue cue;
    float age;
    float weight;
    int nextEvent;
    /// <summary>Counts starts and stops. If it has changed after a callback, the animation that called back is no longer playing.</summary>
    int changes;

    public SkeletonAnimation? Animation => cue.Animation;
    public float Time { get; private set; }
    public bool HasEnded { get; private set; }
    public bool IsIdle => cue.Animation == null && leaving.Count == 0;

    /// <summary>
    /// True from the start of an animation until the next step. A callback on another track may start it in the middle of a step; it must
    /// then show its first frame before it moves.
    /// </summary>
    public bool IsNew { get; set; }

    public void Play(in Cue next)
    {
        waiting.Clear();
        if (next.Fade <= 0) leaving.Clear();
        Begin(next);
    }

    public void Queue(in Cue next)
    {
        if (Animation == null && next.Animation != null) Begin(next);
        else if (Animation != null) waiting.Enqueue(next);
    }

    public void Advance(float seconds, Skeleton skeleton)
    {
        Fade(seconds);
        if (Animation is not { } animation || IsNew) return;
        var mine = changes;
        age += seconds;
        Time += seconds * cue.Speed;
        while (!HasEnded)
        {
            while (nextEvent < animation.Events.Length && Math.Min(animation.Events[nextEvent].Time, animation.Length) <= Time + Slack)
            {
                var name = animation.Events[nextEvent++].Name;
                skeleton.Happened?.Invoke(name);
                if (changes != mine) return;
            }
            if (Time + Slack < animation.Length) break;

            // A loop ends after the current round if the next animation waits for that. Otherwise it starts over, even several times in one
            // long step.
            HasEnded = !cue.Loops || animation.Length <= 0 || (waiting.TryPeek(out var follower) && follower.Delay <= 0);
            if (!HasEnded) (Time, nextEvent) = (Math.Max(0, Time - animation.Length), 0);
            cue.Completed?.Invoke(animation.Name);
            if (changes != mine) return;
        }
        if (HasEnded) Time = animation.Length;
        if (!waiting.TryPeek(out var next) || !(next.Delay > 0 ? age + Slack >= next.Delay : HasEnded)) return;
        Begin(waiting.Dequeue());
        if (next.Animation == null) next.Completed?.Invoke(animation.Name);
    }

    public void Apply(Bone[] bones, Slot[] slots)
    {
        foreach (var leaver in leaving) leaver.Animation.Apply(leaver.Time, leaver.Weight, bones, slots);
        Animation?.Apply(Time, weight, bones, slots);
    }

    /// <summary>
    /// Replaces the current animation. An animation that plays only once starts from the pose at rest, so it gets its full weight at once;
    /// a loop fades in.
    /// </summary>
    void Begin(in Cue next)
    {
        if (Animation != null && next.Fade > 0 && weight > 0) leaving.Add(new(Animation, Time, weight, next.Fade));
        cue = next;
        Time = 0;
        age = 0;
        nextEvent = 0;
        HasEnded = false;
        IsNew = true;
        weight = next is { Loops: true, Fade: > 0 } ? 0 : 1;
        changes++;
        // A stop leaves the track empty, so there is no end to wait for: an animation that was queued after the stop begins now.
        if (next.Animation == null && waiting.Count > 0) Begin(waiting.Dequeue());
    }

    void Fade(float seconds)
    {
        for (var i = leaving.Count - 1; i >= 0; i--)
        {
            leaving[i] = leaving[i] with { Weight = leaving[i].Weight - seconds / leaving[i].Fade };
            if (leaving[i].Weight <= 0) leaving.RemoveAt(i);
        }
        if (weight < 1) weight = Math.Min(1, weight + seconds / cue.Fade);
    }

    /// <summary>An order for a track: to play an animation or, if that is null, to stop.</summary>
    /// <param name="Delay">In seconds, from the start of the previous animation; 0 waits for its end.</param>
    public readonly record struct Cue(
        SkeletonAnimation? Animation, float Fade, bool Loops = false, float Speed = 1, float Delay = 0, Action<string>? Completed = null);

    /// <summary>An animation that was replaced. It keeps its last pose while it fades out.</summary>
    readonly record struct Leaver(SkeletonAnimation Animation, float Time, float Weight, float Fade);
}
