namespace Vorniks.Engine;

partial class World
{
    static readonly TimeSpan LongestGap = TimeSpan.FromMinutes(1);

    readonly List<SceneElement> unstarted = [];
    readonly List<Widget> unsettled = [];
    DateTimeOffset? lastStep;

    /// <summary>Raised in every step, after the frame steps and routines. Tweens and clips move here.</summary>
    internal event Action<float>? Moving;

    public bool IsPaused { get; private set; }

    /// <summary>
    /// When the game was paused, in UTC. Valid while it is paused, and in the handlers that are called when it resumes. If the computer was
    /// asleep, this is when it fell asleep.
    /// </summary>
    public DateTime PausedAt { get; private set; }

    internal long Frame { get; private set; }
    internal float Delta { get; private set; }
    internal float TimeScale { get; set; } = 1;
    internal double Seconds { get; private set; }
    internal double RealSeconds { get; private set; }
    internal FrameList Frames { get; } = new(Call.Frame);
    internal FrameList LateFrames { get; } = new(Call.LateFrame);
    internal RoutineRunner Routines { get; } = new();

    /// <summary>Advances the game by a sixtieth of a second. Does nothing while it is paused.</summary>
    public void Step()
    {
        Enter();
        if (IsPaused) return;
        NoticeSleep();
        Frame++;
        Delta = Time.Step * TimeScale;
        Seconds += TimeScale / (double)Time.StepsPerSecond;
        RealSeconds = Frame / (double)Time.StepsPerSecond;

        RunPosted();
        Pointers.Dispatch();
        StartNewcomers();
        Frames.Run();
        Routines.Run(endOfFrame: false);
        Moving?.Invoke(Delta);
        StartNewcomers();
        LateFrames.Run();
        LayOut();
        Routines.Run(endOfFrame: true);
        LayOut();
    }

    /// <summary>Call this when the window is minimised.</summary>
    public void Pause() => Pause(Setup.Clock.GetUtcNow());

    public void Resume()
    {
        if (!IsPaused) return;
        Enter();
        (IsPaused, lastStep) = (false, null);
        Sounds.SetPaused(false);
        Tell(Call.Resumed);
    }

    internal void AwaitStart(SceneElement element) => unstarted.Add(element);
    internal void AwaitLayout(Widget top) => unsettled.Add(top);

    internal void LayOut()
    {
        for (var i = 0; i < unsettled.Count; i++)
        {
            try
            {
                if (unsettled[i].IsAlive()) unsettled[i].LayOutNow();
            }
            catch (Exception fault)
            {
                Log.Error($"Layout of {unsettled[i]}", fault);
            }
        }
        unsettled.Clear();
    }

    void Pause(DateTimeOffset since)
    {
        if (IsPaused) return;
        Enter();
        Pointers.ReleaseAll();
        (IsPaused, PausedAt) = (true, since.UtcDateTime);
        Sounds.SetPaused(true);
        Tell(Call.Paused);
    }

    void NoticeSleep()
    {
        var now = Setup.Clock.GetUtcNow();
        if (lastStep is { } last && now - last > LongestGap)
        {
            Pause(last);
            Resume();
        }
        lastStep = now;
    }

    void RunPosted()
    {
        if (posted.IsEmpty) return;
        // Work that is posted in this loop waits for the next step: work that always posts itself again would hang the game.
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var work); left--)
        {
            try
            {
                work();
            }
            catch (Exception fault)
            {
                Log.Error($"Posted work {work.Method.Name}", fault);
            }
        }
    }

    void StartNewcomers()
    {
        for (var i = 0; i < unstarted.Count; i++) unstarted[i].Start();
        unstarted.Clear();
    }
}
