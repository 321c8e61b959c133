namespace Vorniks.Engine;

/// <summary>The animations of one skeleton. All that play at the same time add up on the pose at rest.</summary>
sealed class Tracks
{
    readonly Playback?[] playing = new Playback?[8];
    readonly List<Playback> leaving = [];

    public Playback? this[int track] => playing[track];

    /// <summary>One-shots begin at rest, so they are there at once; loops fade in.</summary>
    public Playback Play(int track, SkeletonAnimation animation, bool loops, float fade)
    {
        Stop(track, fade);
        var started = new Playback(animation, loops, loops ? fade : 0);
        playing[track] = started;
        return started;
    }

    public void Stop(int track, float fade)
    {
        if (playing[track] is not { } old) return;
        playing[track] = null;
        if (fade <= 0) return;
        old.FadeOut = fade;
        leaving.Add(old);
    }

    public void Stop(float fade)
    {
        for (var i = 0; i < playing.Length; i++) Stop(i, fade);
    }

    public void Advance(float seconds, Action<string>? happened)
    {
        for (var i = 0; i < playing.Length; i++) playing[i]?.Advance(seconds, this, i, happened);
    }

    public void Fade(float seconds)
    {
        for (var i = leaving.Count - 1; i >= 0; i--)
        {
            leaving[i].Weight -= seconds / leaving[i].FadeOut;
            if (leaving[i].Weight <= 0) leaving.RemoveAt(i);
        }
        foreach (var one in playing)
            if (one is { FadeIn: > 0, Weight: < 1 }) one.Weight = Math.Min(1, one.Weight + seconds / one.FadeIn);
    }

    /// <summary>Moves bones, and colours slots.</summary>
    public void Apply(Bone[] bones, Slot[] slots)
    {
        for (var i = leaving.Count - 1; i >= 0; i--) Apply(leaving[i], bones, slots);
        foreach (var one in playing)
            if (one != null) Apply(one, bones, slots);
    }

    /// <summary>What is shown, and in which order; the highest track decides.</summary>
    public void Dress(Slot[] slots, ref int[] order)
    {
        foreach (var one in playing)
        {
            if (one == null) continue;
            foreach (var (slot, changes) in one.Animation.Shows)
                foreach (var change in changes)
                    if (change.Time <= one.Time) slots[slot].Show = change.Picture ?? slots[slot].Worn;
            foreach (var (time, slotsNow) in one.Animation.Orders)
                if (time <= one.Time) order = slotsNow;
        }
    }

    static void Apply(Playback one, Bone[] bones, Slot[] slots)
    {
        foreach (var (target, channel, curve) in one.Animation.Bones)
        {
            var bone = bones[target];
            var value = curve.At(one.Time) * one.Weight;
            switch (channel)
            {
                case PoseChannel.X: bone.X += value; break;
                case PoseChannel.Y: bone.Y += value; break;
                case PoseChannel.Turn: bone.Turn += value; break;
                case PoseChannel.Width: bone.Width *= 1 + value; break;
                case PoseChannel.Height: bone.Height *= 1 + value; break;
                case PoseChannel.Free: bone.Free += value; break;
            }
        }
        foreach (var (target, channel, curve) in one.Animation.Colours)
        {
            var factor = 1 + curve.At(one.Time) * one.Weight;
            slots[target].Colour *= channel switch
            {
                PoseChannel.R => new Vector4(factor, 1, 1, 1),
                PoseChannel.G => new Vector4(1, factor, 1, 1),
                PoseChannel.B => new Vector4(1, 1, factor, 1),
                _ => new Vector4(1, 1, 1, factor),
            };
        }
    }
}
