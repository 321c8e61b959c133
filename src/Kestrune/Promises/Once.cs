/*
 * A promise that keeps its handlers in one combined delegate until Complete stores the result and
 * calls them in the order they were added. Map and Bind are ordinary handlers that complete
 * another promise, so a chain of promises completes within one call.
 */
namespace Kestrune;

public class Once<TResult> : IOnce<TResult>
{
    Action<TResult?>? waiting;

    public bool Completed { get; private set; }
    public TResult? Result { get; private set; }

    /// <summary>Only the first call counts.</summary>
    public virtual void Complete(TResult? result)
    {
        if (Completed) return;
        // The state is final before any handler runs, so a handler that calls Complete again
        // changes nothing, and one that adds a handler has it run at once.
        var handlers = waiting;
        Result = result;
        waiting = null;
        Completed = true;
        handlers?.Invoke(result);
    }

    public IOnce<TResult> OnCompleted(Action<TResult?>? action)
    {
        if (Completed) action?.Invoke(Result);
        else waiting += action;
        return this;
    }

    public IOnce OnCompleted(Action? action) => action == null ? this : OnCompleted(_ => action());

    public IOnce<TOut> Map<TOut>(Func<TResult?, TOut> mapper)
    {
        var mapped = new Once<TOut>();
        OnCompleted(result => mapped.Complete(mapper(result)));
        return mapped;
    }

    public IOnce<TOut> Map<TOut>(Func<TOut> mapper) => Map(_ => mapper());

    /// <summary>
    /// Several sources may be bound; the first to complete decides the result.
    /// </summary>
    public void Bind(IOnce<TResult> other) => other.OnCompleted(Complete);
    public void Bind(IOnce other) => other.OnCompleted(() => Complete(default));

    /// <summary>Lets a routine wait for this: <c>yield return Wait.For(promise.Enumerate())</c>.</summary>
    public IEnumerator<Wait> Enumerate()
    {
        while (!Completed) yield return Wait.NextFrame;
    }
}

public sealed class Once : Once<object>
{
    public static Once PreCompleted(object? result = null)
    {
        var once = new Once();
        once.Complete(result);
        return once;
    }
}
