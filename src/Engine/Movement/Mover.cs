namespace Vorniks.Engine;

/// <summary>Moves the tweens and clips of one world, each kind in the order of its start. What rests is not listed.</summary>
sealed class Mover
{
    /// <summary>Sixtieths do not add up exactly; without the slack a movement could take one step too many.</summary>
    public const double Slack = 1e-5;

    /// <summary>More than a fight has at once.</summary>
    const int Prepared = 64;

    readonly Stack<TweenRun> spare = new(Enumerable.Range(0, Prepared).Select(_ => new TweenRun()));
    readonly List<ClipPlayer> players = new(Prepared);

    public Mover() => World.Current.Moving += Move;

    public static Mover Instance => Shared.Made<Mover>();

    /// <summary>Those that have ended stay until the next step.</summary>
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
        // What handlers start meanwhile waits for the next step, so that a chain of movements cannot hold the game.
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
