namespace Vorniks.Engine;

/// <summary>
/// Plays one of its clips at a time. A clip pauses while this component is disabled or its object is hidden. Handlers may play another
/// clip, or pause, hide or destroy the object. If one of them fails, the error is logged, and the clip continues.
/// </summary>
public sealed class ClipPlayer(params Clip[] clips) : Component
{
    Clip? clip;
    double time;
    int nextEvent;
    int plays;
    bool wantsDefault = true;

    /// <summary>The clip that starts whenever the object is shown, unless another clip was requested while it was hidden.</summary>
    public string? Default { get; set; }

    /// <summary>Called with the clip's name when a clip has reached its end.</summary>
    public Action<string>? Completed { get; set; }

    /// <summary>At 0 or below, the clip stands still: clips cannot run backwards.</summary>
    public float Speed { get; set; } = 1;

    public bool IsPaused { get; set; }

    /// <summary>True from the start of a clip until its end, even while the clip is paused.</summary>
    public bool IsPlaying { get => field && !HasEnded; private set; }

    /// <summary>The name of the clip that was played last, even after its end.</summary>
    public string? Current => clip?.Name;

    /// <summary>Seconds into the clip.</summary>
    public float Elapsed => (float)time;

    internal bool IsListed { get; set; }
    internal bool HasJustBegun { get; set; }
    internal bool Moves => IsRunning && !IsPaused && Speed > 0;

    public bool Has(string name) => Find(name) != null;

    /// <summary>Plays a clip from its start, even if it is already playing. Events wait for the first <see cref="Advance"/>.</summary>
    public void Play(string name)
    {
        Begin(name);
        Pose(0);
    }

    /// <summary>Shows a clip's last pose, and skips its events. The clip completes at the next <see cref="Advance"/>.</summary>
    public void SetToEnd(string name)
    {
        Begin(name);
        nextEvent = clip!.Events.Length;
        Pose(clip.Length);
    }

    /// <summary>Stops the clip where it is, without calling <see cref="Completed"/>.</summary>
    public void Stop()
    {
        IsPlaying = false;
        plays++;
    }

    /// <summary>Advances the clip at once, at its speed and with all events on the way, even while it is paused or hidden.</summary>
    public void Advance(float seconds)
    {
        if (!IsPlaying || clip is not { } playing) return;
        var goal = time + Math.Max(0, seconds * Speed);
        while (RunTo(playing, goal) && goal + Mover.Slack >= playing.Length)
        {
            if (!playing.Loops)
            {
                Complete(playing);
                return;
            }
            goal = Math.Max(0, goal - playing.Length);
            time = 0;
            nextEvent = 0;
        }
    }

    protected override void OnEnabled()
    {
        if (wantsDefault && Default != null) Play(Default);
        else if (IsPlaying) Mover.Instance.Add(this);
    }

    protected override void OnDisabled() => wantsDefault = !Object.ActiveInHierarchy;

    Clip? Find(string name)
    {
        foreach (var candidate in clips)
            if (candidate.Name == name) return candidate;
        return null;
    }

    void Begin(string name)
    {
        clip = Find(name) ?? throw new KeyNotFoundException($"{this} has no clip \"{name}\".");
        nextEvent = 0;
        wantsDefault = false;
        IsPlaying = true;
        HasJustBegun = true;
        plays++;
        Mover.Instance.Add(this);
    }

    /// <returns>False if a handler has stopped, paused or replaced the clip. The clip then stays at the time of that event.</returns>
    bool RunTo(Clip playing, double goal)
    {
        var (play, moved) = (plays, Moves);
        while (nextEvent < playing.Events.Length && playing.Events[nextEvent].Time <= goal + Mover.Slack)
        {
            var (moment, call) = playing.Events[nextEvent++];
            Pose(moment);
            try
            {
                if (plays == play) call();
            }
            catch (Exception fault)
            {
                Report(playing, fault);
            }
            if (plays != play || !IsPlaying || moved && !Moves) return false;
        }
        if (goal + Mover.Slack >= playing.Length) Pose(playing.Length);
        else if (World.Current.IsUnseen) time = goal;
        else Pose(goal);
        return plays == play && IsPlaying;
    }

    void Pose(double moment)
    {
        var (posed, play) = (clip!, plays);
        time = moment;
        try
        {
            for (var i = 0; i < posed.Curves.Length && plays == play; i++) posed.Curves[i]((float)moment);
        }
        catch (Exception fault)
        {
            Report(posed, fault);
        }
    }

    void Complete(Clip played)
    {
        IsPlaying = false;
        try
        {
            Completed?.Invoke(played.Name);
        }
        catch (Exception fault)
        {
            Report(played, fault);
        }
    }

    void Report(Clip failed, Exception fault) => Log.Error($"Clip \"{failed.Name}\" of {Carrier}", fault);
}
