namespace Vorniks.Engine;

/// <summary>
/// The real sound device. A separate thread opens it, reads the music and makes every call to OpenAL; the game only sets what it wishes to
/// hear. So a slow sound card cannot hold up a frame, and a slow frame cannot interrupt the music.
/// </summary>
sealed class Speakers : ISoundDevice, IDisposable
{
    const int MillisecondsBetweenRefills = 100;

    // Keeps trying, because loudspeakers may be connected while the game runs.
    static readonly TimeSpan BetweenTries = TimeSpan.FromSeconds(30);

    readonly object gate = new();
    readonly Queue<Shot> shots = new(Voices.Count);
    readonly Thread thread;
    readonly ManualResetEventSlim closed = new();
    Wishes wishes = new(EffectsVolume: 1, MusicVolume: 1);
    bool hasNews;
    volatile bool isOpen;

    public Speakers(Action<LogLine> log)
    {
        thread = new Thread(() => Run(log)) { Name = "Sound", IsBackground = true };
        thread.Start();
    }

    public bool IsOpen => isOpen;

    public void Play(Shot shot)
    {
        lock (gate)
        {
            // Effects are dropped rather than kept for later: a late effect is worse than none.
            if (!isOpen || shots.Count == Voices.Count) return;
            shots.Enqueue(shot);
            Wish(wishes);
        }
    }

    public void StopEffects()
    {
        lock (gate)
        {
            shots.Clear();
            Wish(wishes with { EffectStops = wishes.EffectStops + 1 });
        }
    }

    public void SetEffectsVolume(float volume) => Wish(wishes with { EffectsVolume = volume });
    public void PlayMusic(MusicFile? music) => Wish(wishes with { Music = music });
    public void SetMusicVolume(float volume) => Wish(wishes with { MusicVolume = volume });
    public void SetPaused(bool isPaused) => Wish(wishes with { IsPaused = isPaused });

    public void Dispose()
    {
        closed.Set();
        Wish(wishes with { IsClosed = true });
        // A sound card that hangs must not keep the game from ending.
        thread.Join(TimeSpan.FromSeconds(2));
    }

    void Wish(Wishes changed)
    {
        lock (gate)
        {
            (wishes, hasNews) = (changed, true);
            Monitor.Pulse(gate);
        }
    }

    void Run(Action<LogLine> log)
    {
        string? reason = null;
        do
        {
            try
            {
                using var card = new SoundCard();
                using var voices = new Voices();
                using var music = new MusicStream();
                isOpen = true;
                Serve(card, voices, music);
            }
            catch (Exception fault) when (fault.Message == reason) { }
            catch (Exception fault)
            {
                reason = fault.Message;
                log(new(LogLevel.Error, $"The game stays silent: {reason.ReplaceLineEndings(" ")}"));
            }
            isOpen = false;
        }
        while (!closed.Wait(BetweenTries));
    }

    void Serve(SoundCard card, Voices voices, MusicStream music)
    {
        var due = new List<Shot>(Voices.Count);
        for (Wishes before = default, now; !(now = Await(due, music.IsPlaying && !before.IsPaused)).IsClosed; before = now)
        {
            if (!now.IsPaused) card.FollowOutput(Environment.TickCount64);
            if (now.EffectStops != before.EffectStops) voices.StopAll();
            if (now.EffectsVolume != before.EffectsVolume) voices.SetVolume(now.EffectsVolume);
            if (now.IsPaused != before.IsPaused) card.SetPaused(now.IsPaused);
            foreach (var shot in due) voices.Play(shot);
            music.SetVolume(now.MusicVolume);
            if (!ReferenceEquals(now.Music, before.Music)) music.Change(now.Music);
            music.Refill();
        }
    }

    Wishes Await(List<Shot> due, bool mustRefill)
    {
        lock (gate)
        {
            if (!hasNews) Monitor.Wait(gate, mustRefill ? MillisecondsBetweenRefills : Timeout.Infinite);
            hasNews = false;
            due.Clear();
            while (shots.TryDequeue(out var shot)) due.Add(shot);
            return wishes;
        }
    }

    /// <summary>The state that the game wants. Only the game's thread changes it.</summary>
    readonly record struct Wishes(
        float EffectsVolume, float MusicVolume, MusicFile? Music = null, int EffectStops = 0,
        bool IsPaused = false, bool IsClosed = false);
}
