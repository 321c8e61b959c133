namespace Kestrune;

/// <summary>Something that happens once. Handlers run inside the completing call, or at once when they come late.</summary>
public interface IOnce
{
    bool Completed { get; }

    IOnce OnCompleted(Action? action);
}

public interface IOnce<out TResult> : IOnce
{
    TResult? Result { get; }

    IOnce<TResult> OnCompleted(Action<TResult?>? action);
}
