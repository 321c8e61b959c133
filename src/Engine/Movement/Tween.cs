using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>
/// Controls a running tween: see <see cref="Tweens"/>. Calls do nothing once the tween is over, or if this is <c>default</c>.
/// </summary>
public readonly struct Tween
{
    readonly TweenRun? run;
    readonly int use;

    internal Tween(TweenRun run) => (this.run, use) = (run, run.Use);

    /// <summary>Also true while the tween is paused or waits for its delay.</summary>
    public bool IsRunning => Live != null;

    TweenRun? Live => run is { IsLive: true } && run.Use == use ? run : null;

    public Tween Eased(Ease ease)
    {
        Live?.Plan.Ease = ease;
        return this;
    }

    /// <summary>Delays the tween. It then starts from wherever the object is by that time.</summary>
    public Tween After(float seconds)
    {
        Live?.Plan.Delay = seconds;
        return this;
    }

    /// <summary>Sets an action for the end of the tween, when it no longer counts as running. A cancelled tween does not call it.</summary>
    public Tween Then(Action action) => Then(action, static action => action());

    /// <summary>This overload allocates nothing: <c>Then(this, static coin => coin.Land())</c>.</summary>
    public Tween Then<T>(T subject, Action<T> action) where T : class
    {
        Live?.Plan.Ending = (subject, Unsafe.As<Action<object>>(action));
        return this;
    }

    /// <summary>Ends the tween, and leaves the object where it is.</summary>
    public void Cancel() => Live?.End();
}
