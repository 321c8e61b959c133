namespace Vorniks.Engine;

/// <summary>
/// Moves the tweens and clips of one world, in the order in which they were started. Clips that are over or hidden cost nothing, because
/// they are not listed.
/// </summary>
sealed class Mover
{
    /// <summary>Sixtieths of a second do not add up exactly. Without this slack, a movement could take one step too many.</summary>
    public const double Slack = 1e-5;

    /// <summary>Room for this many tweens and clips is allocated in advance: more than a fight has at once.</summary>
    const int Prepared = 64;

    readonly Stack<TweenRun> spare = new(Enumerable.Range(0, Prepared).Select(_ => new TweenRun()));
    readonly List<ClipPlayer> players = new(Prepared);

    public Mover() => World.Current.Moving += Move;

    public static Mover Instance => Shared.Made<Mover>();

    /// <summary>The running tweens, and those that have ended since the last step.</summary>
    public List<TweenRun> Runs { get; } = new(Prepared);

    public Tween Start(SceneObject target, in TweenPlan plan)
    {
        var run = spare.Count > 0 ? spare.Pop() : new();
        Runs.Add(run);
        return run.Begin(target, plan);
    }

    public void Add(ClipPlayer player)
    {
        if (player.IsListed) return;
        player.IsListed = true;
        players.Add(player);
    }

    void Move(float seconds)
    {
        // Movements that handlers start in this loop wait for the next step: an endless chain of them would hang the game.
        var (runCount, playerCount) = (Runs.Count, players.Count);
        if (runCount + playerCount == 0) return;
        if (seconds > 0)
        {
            for (var i = 0; i < playerCount; i++) players[i].HasJustBegun = false;
            for (var i = 0; i < runCount; i++) Runs[i].Move(seconds);
            for (var i = 0; i < playerCount; i++)
                if (players[i] is { Moves: true, HasJustBegun: false } player) player.Advance(seconds);
        }
        DropEndedTweens();
        players.RemoveAll(static player => !(player.IsListed = player.IsPlaying && player.IsRunning));
    }

    void DropEndedTweens()
    {
        var kept = 0;
        for (var i = 0; i < Runs.Count; i++)
        {
            var run = Runs[i];
            if (run.IsLive)
            {
                Runs[kept++] = run;
                continue;
            }
            run.End();
            spare.Push(run);
        }
        Runs.RemoveRange(kept, Runs.Count - kept);
    }
}
