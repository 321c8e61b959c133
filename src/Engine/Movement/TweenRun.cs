namespace Vorniks.Engine;

/// <summary>
/// A running tween. Instances are reused for later tweens, so a <see cref="Tween"/> compares <see cref="Use"/> to see if its own still
/// runs.
/// </summary>
sealed class TweenRun
{
    public TweenPlan Plan;

    double elapsed;
    bool hasBegun;

    public SceneObject? Target { get; private set; }
    public int Use { get; private set; }
    public bool IsPaused { get; set; }
    public bool IsLive => Target.IsAlive();

    public Tween Begin(SceneObject target, in TweenPlan plan)
    {
        Target = target;
        Plan = plan;
        elapsed = 0;
        hasBegun = false;
        IsPaused = false;
        Use++;
        return new(this);
    }

    public void End() => (Target, Plan) = (null, default);

    public void Move(float seconds)
    {
        if (Target is not { HasEnded: false } target || IsPaused) return;
        try
        {
            Advance(target, seconds);
        }
        catch (Exception fault)
        {
            End();
            Log.Error($"Tween of {target}", fault);
        }
    }

    void Advance(SceneObject target, float seconds)
    {
        elapsed += seconds;
        var time = elapsed - Plan.Delay;
        if (time < -Mover.Slack) return;
        if (!hasBegun) (hasBegun, Plan.From) = (true, Plan.Read(target));

        if (time + Mover.Slack < Plan.Seconds)
        {
            Plan.Write(target, Plan.Ease.At((float)(time / Plan.Seconds)));
            return;
        }
        Plan.Write(target, 1);
        // The setter may have cancelled the tween or destroyed its object.
        if (!IsLive) return;
        var (subject, call) = Plan.Ending;
        End();
        call?.Invoke(subject);
    }
}
