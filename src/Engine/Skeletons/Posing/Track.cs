namespace Vorniks.Engine;

/// <summary>Plays one animation at a time, and knows what follows. It is used over and over, so that playing makes no garbage.</summary>
sealed class Track
{
    /// <summary>Sums of sixtieths fall just short of round times.</summary>
    const float Slack = 1e-4f;

    readonly Queue<Cue> waiting = new(1);
    readonly List<Leaver> leaving = new(2);
    Cue cue;
    float age;
    float weight;
    int nextEvent;
    /// <summary>Counts starts and stops: after each callback it tells whether the animation is still the one that called.</summary>
    int changes;

    public SkeletonAnimation? Animation => cue.Animation;
    public float Time { get; private set; }
    public bool HasEnded { get; private set; }
    public bool IsIdle => cue.Animation == null && leaving.Count == 0;

    /// <summary>What a callback starts shows its first moment, whichever track it is on.</summary>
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

            // A long step through a short loop goes round more than once. A loop that has a follower ends with its round.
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

    /// <summary>One-shots begin at rest, so they are there at once; loops fade in.</summary>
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
        // Nothing ends on an empty track, so what waits behind a stop begins now.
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

    /// <summary>What a track is asked to do; without an animation, to stop.</summary>
    /// <param name="Delay">Seconds from the start of the one before it; 0 waits for its end.</param>
    public readonly record struct Cue(
        SkeletonAnimation? Animation, float Fade, bool Loops = false, float Speed = 1, float Delay = 0, Action<string>? Completed = null);

    /// <summary>What was replaced holds its last pose while it fades.</summary>
    readonly record struct Leaver(SkeletonAnimation Animation, float Time, float Weight, float Fade);
}
