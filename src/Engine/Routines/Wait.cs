namespace Vorniks.Engine;

/// <summary>A routine yields this to say when it wants to continue.</summary>
public readonly struct Wait
{
    Wait(WaitKind kind, double seconds = 0, object? subject = null)
    {
        Kind = kind;
        Length = seconds;
        Subject = subject;
    }

    public static Wait NextFrame => default;

    /// <summary>Continues after the frame steps and the layout of this step.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }
    internal double Length { get; }
    internal object? Subject { get; }

    public static Wait Seconds(double seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>Not affected by the time scale.</summary>
    public static Wait RealSeconds(double seconds) => new(WaitKind.RealSeconds, seconds);

    /// <summary>The condition is checked once in each step, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, subject: condition);

    /// <summary>Null counts as done, because starting a routine returns null if it ends at once.</summary>
    public static Wait For(IAwaited? awaited) => new(WaitKind.Awaited, subject: awaited);

    /// <summary>Runs these steps as part of the waiting routine: they begin at once, and are stopped together with it.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(WaitKind.Nested, subject: steps);

    /// <summary>Waits for work on another thread.</summary>
    public static Wait For(Task work) => Until(() => work.IsCompleted);
}

enum WaitKind { NextFrame, EndOfFrame, Seconds, RealSeconds, Condition, Awaited, Nested }
