namespace Vorniks.Engine;

/// <summary>
/// Plays one of its clips at a time. While it is disabled or hidden the clip stands still, and goes on afterwards. Handlers may
/// play another clip, pause, hide or destroy; one that fails is logged, and the clip goes on.
/// </summary>
public sealed class ClipPlayer(params Clip[] clips) : Component
{
    Clip? clip;
    double time;
    int nextEvent;
    int plays;
    bool wantsDefault = true;

    /// <summary>Played from its start whenever the object is shown, unless another clip was asked for while it was hidden.</summary>
    public string? Default { get; set; }

    /// <summary>A clip has run to its end; it is told the clip's name.</summary>
    public Action<string>? Completed { get; set; }

    /// <summary>0 stands still; clips do not run backwards.</summary>
    public float Speed { get; set; } = 1;

    public bool IsPaused { get; set; }

    /// <summary>A clip has begun and not reached its end, even if it stands still.</summary>
    public bool IsPlaying { get => field && !HasEnded; private set; }

    /// <summary>The name of the last clip, also after its end.</summary>
    public string? Current => clip?.Name;

    /// <summary>Seconds into the clip.</summary>
    public float Elapsed => (float)time;

    internal bool IsListed { get; set; }
    internal bool HasJustBegun { get; set; }
    internal bool Moves => IsRunning && !IsPaused && Speed > 0;

    public bool Has(string name) => Find(name) != null;

    /// <summary>From the start, also when it is playing already. The first pose shows at once; events wait for the first advance.</summary>
    public void Play(string name)
    {
        Begin(name);
        Pose(0);
    }

    /// <summary>Shows the last pose and skips the events. The clip completes at the next advance, unless it is stopped.</summary>
    public void SetToEnd(string name)
    {
        Begin(name);
        nextEvent = clip!.Events.Length;
        Pose(clip.Length);
    }

    /// <summary>Leaves everything as it is now, without <see cref="Completed"/>.</summary>
    public void Stop()
    {
        IsPlaying = false;
        plays++;
    }

    /// <summary>Moves on at once, at its speed and with all events on the way, even while paused or hidden.</summary>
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

    /// <returns>False when a handler has taken over; the clip then rests at that handler's moment.</returns>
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
