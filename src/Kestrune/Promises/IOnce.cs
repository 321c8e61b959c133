namespace Kestrune;

/// <summary>Something that happens once. Handlers run inside the completing call, or at once when they come late.</summary>
public interface IOnce
{
    bool Completed { get; }

    IOnce OnCompleted(Action? action);
    IOnce<TOut> Map<TOut>(Func<TOut> mapper);

    /// <summary>Completes, without a result, when the other does.</summary>
    void Bind(IOnce other);
}

public interface IOnce<TResult> : IOnce
{
    TResult? Result { get; }

    IOnce<TResult> OnCompleted(Action<TResult?>? action);
    IOnce<TOut> Map<TOut>(Func<TResult?, TOut> mapper);
    void Bind(IOnce<TResult> other);
}
