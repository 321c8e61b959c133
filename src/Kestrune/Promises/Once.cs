namespace Kestrune;

public class Once<TResult> : IOnce<TResult>
{
    Action<TResult?>? waiting;

    public bool Completed { get; private set; }
    public TResult? Result { get; private set; }

    /// <summary>Only the first result counts.</summary>
    public virtual void Complete(TResult? result)
    {
        if (Completed) return;
        var handlers = waiting;
        (Result, waiting, Completed) = (result, null, true);
        handlers?.Invoke(result);
    }

    public IOnce<TResult> OnCompleted(Action<TResult?>? action)
    {
        if (Completed) action?.Invoke(Result);
        else waiting += action;
        return this;
    }

    public IOnce OnCompleted(Action? action) => action == null ? this : OnCompleted(_ => action());
}

public sealed class Once : Once<object>;
