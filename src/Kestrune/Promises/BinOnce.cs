/*
 * Builds a two-way outcome on top of Once. CompleteTrue and CompleteFalse wrap their value in a
 * typed BinResult, and the base class stores it and runs the handlers. On filters those handlers
 * by status and value type, and the other subscriptions and MapOnTrue are built on it.
 */
namespace Kestrune;

/// <summary>
/// Something that ends once, as true or false, usually with a value. The handlers of <c>OnTrue</c> and <c>OnFalse</c> are only called if
/// there is a value, so not after <c>Complete(new BinResult(true))</c>.
/// </summary>
public class BinOnce<TTrue, TFalse> : Once<BinResult>, IBinOnce<TTrue, TFalse>
{
    public bool True => Result is { Status: true };
    public bool False => Result is { Status: false };

    public void CompleteTrue(TTrue value) => Complete(new BinResult<TTrue>(true, value));
    public void CompleteFalse(TFalse value) => Complete(new BinResult<TFalse>(false, value));

    /// <summary>
    /// A null result would leave this completed with True and False both false, so it is refused,
    /// even after completion.
    /// </summary>
    public override void Complete(BinResult? result) =>
        base.Complete(result ?? throw new ArgumentException("BinOnce cannot be completed with a null BinResult"));

    public IBinOnce<TTrue, TFalse> OnTrue(Action<TTrue>? action) => On(true, action);
    public IBinOnce<TTrue, TFalse> OnFalse(Action<TFalse>? action) => On(false, action);
    public IBinOnce OnTrue(Action? action) => OnTrue(_ => action?.Invoke());
    public IBinOnce OnFalse(Action? action) => OnFalse(_ => action?.Invoke());

    public IBinOnce<TOut> MapOnTrue<TOut>(Func<TTrue, TOut> mapper)
    {
        var mapped = new BinOnce<TOut>();
        // The value of a failure is dropped, because the mapped promise has object? as its failure
        // type.
        OnTrue(value => mapped.CompleteTrue(mapper(value))).OnFalse(_ => mapped.CompleteFalse(null));
        return mapped;
    }

    public IBinOnce Map(Func<BinResult> mapper) => Map((BinResult _) => mapper());

    public IBinOnce Map(Func<BinResult, BinResult> mapper)
    {
        var mapped = new BinOnce();
        // The result cannot be null here, since Complete refuses null; for the same reason the
        // mapper must not return null.
        OnCompleted(result => mapped.Complete(mapper(result!)));
        return mapped;
    }

    BinOnce<TTrue, TFalse> On<T>(bool status, Action<T>? action)
    {
        OnCompleted(result =>
        {
            // The status is tested as well as the type, because TTrue and TFalse may be the same
            // type.
            if (result is BinResult<T> outcome && outcome.Status == status) action?.Invoke(outcome.Value);
        });
        return this;
    }
}

public class BinOnce<TTrue> : BinOnce<TTrue, object?>, IBinOnce<TTrue>;

public sealed class BinOnce : BinOnce<object?>;
