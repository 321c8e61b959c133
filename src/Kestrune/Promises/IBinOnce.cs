namespace Kestrune;

/// <summary>Something that either succeeds or fails, once. Until then, <see cref="True"/> and <see cref="False"/> are both false.</summary>
public interface IBinOnce : IOnce<BinResult>
{
    bool True { get; }
    bool False { get; }

    IBinOnce OnTrue(Action? action);
    IBinOnce OnFalse(Action? action);
    IBinOnce Map(Func<BinResult> mapper);
    IBinOnce Map(Func<BinResult, BinResult> mapper);
}

public interface IBinOnce<TTrue, TFalse> : IBinOnce
{
    IBinOnce<TTrue, TFalse> OnTrue(Action<TTrue>? action);
    IBinOnce<TTrue, TFalse> OnFalse(Action<TFalse>? action);

    /// <summary>Returns a promise with the new value. A failure is passed on without its value.</summary>
    IBinOnce<TOut> MapOnTrue<TOut>(Func<TTrue, TOut> mapper);
}

public interface IBinOnce<TTrue> : IBinOnce<TTrue, object?>;
