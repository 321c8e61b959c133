namespace Kestrune;

/// <summary>Something that happens once. Handlers run inside the call that completes it, or immediately if they are added later.</summary>
public interface IOnce
{
    bool Completed { get; }

    IOnce OnCompleted(Action? action);
    IOnce<TOut> Map<TOut>(Func<TOut> mapper);

    /// <summary>Completes this object, without a result, when the other one completes.</summary>
    void Bind(IOnce other);
}

public interface IOnce<TResult> : IOnce
{
    TResult? Result { get; }

    IOnce<TResult> OnCompleted(Action<TResult?>? action);
    IOnce<TOut> Map<TOut>(Func<TResult?, TOut> mapper);
    void Bind(IOnce<TResult> other);
}
