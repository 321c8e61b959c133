/*
 * Holds an outcome as a bool, to which the generic subclass adds the value that handlers receive.
 */
namespace Kestrune;

/// <summary>How a <see cref="BinOnce{TTrue, TFalse}"/> ended.</summary>
public class BinResult(bool status)
{
    public bool Status => status;

    public static implicit operator BinResult(bool status) => new(status);
}

public sealed class BinResult<TResult>(bool status, TResult value) : BinResult(status)
{
    public TResult Value => value;
}
