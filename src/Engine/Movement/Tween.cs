using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>The handle of a tween; see <see cref="Tweens"/>. Once the tween is over, and for <c>default</c>, calls do nothing.</summary>
public readonly struct Tween
{
    readonly TweenRun? run;
    readonly int use;

    internal Tween(TweenRun run) => (this.run, use) = (run, run.Use);

    /// <summary>Also while it is paused or waits for its delay.</summary>
    public bool IsRunning => Live != null;

    TweenRun? Live => run is { IsLive: true } && run.Use == use ? run : null;

    public Tween Eased(Ease ease)
    {
        Live?.Plan.Ease = ease;
        return this;
    }

    /// <summary>Waits first, and then starts from wherever the object is by then.</summary>
    public Tween After(float seconds)
    {
        Live?.Plan.Delay = seconds;
        return this;
    }

    /// <summary>Called once at the very end, when the tween no longer counts as running; never after a cancel.</summary>
    public Tween Then(Action action) => Then(action, static action => action());

    /// <summary>Makes no garbage: <c>Then(this, static coin => coin.Land())</c>.</summary>
    public Tween Then<T>(T subject, Action<T> action) where T : class
    {
        Live?.Plan.Ending = (subject, Unsafe.As<Action<object>>(action));
        return this;
    }

    /// <summary>Leaves the object where it is now.</summary>
    public void Cancel() => Live?.End();
}
