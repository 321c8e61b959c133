namespace Vorniks.Engine;

/// <summary>What a routine yields: when it wants to go on.</summary>
public readonly struct Wait
{
    Wait(WaitKind kind, double seconds = 0, object? subject = null)
    {
        Kind = kind;
        Length = seconds;
        Subject = subject;
    }

    public static Wait NextFrame => default;

    /// <summary>After the frame steps and the layout of this step.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }
    internal double Length { get; }
    internal object? Subject { get; }

    public static Wait Seconds(double seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>Passes whatever the time scale.</summary>
    public static Wait RealSeconds(double seconds) => new(WaitKind.RealSeconds, seconds);

    /// <summary>Asked once in each step, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, subject: condition);

    /// <summary>Null, as for a routine that ended at once, is done already.</summary>
    public static Wait For(IAwaited? awaited) => new(WaitKind.Awaited, subject: awaited);

    /// <summary>Runs these steps as part of the waiting routine: they begin at once, and end with it.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(WaitKind.Nested, subject: steps);

    /// <summary>Work on another thread.</summary>
    public static Wait For(Task work) => Until(() => work.IsCompleted);
}

enum WaitKind { NextFrame, EndOfFrame, Seconds, RealSeconds, Condition, Awaited, Nested }
