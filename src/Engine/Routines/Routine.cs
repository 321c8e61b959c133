namespace Vorniks.Engine;

/// <summary>A running iterator; see <see cref="SceneElement.StartRoutine"/>.</summary>
public sealed class Routine : IAwaited
{
    // Sixtieths of a second do not add up exactly. Without this slack, a wait of one second could take 61 steps.
    const double Slack = 1e-6;

    readonly Stack<IEnumerator<Wait>> nested = new();
    readonly Type kind;
    Wait wait;
    double due;
    long since;
    bool isAdvancing;

    internal Routine(SceneElement owner, IEnumerator<Wait> steps)
    {
        (Owner, kind) = (owner, steps.GetType());
        nested.Push(steps);
        owner.RoutineCount++;
    }

    public bool IsDone { get; private set; }

    internal SceneElement Owner { get; }

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        Owner.RoutineCount--;
        if (!isAdvancing) Unwind();
    }

    /// <summary>Shows the method's name, which the compiler keeps in the name of its iterator: "&lt;Strike&gt;d__4".</summary>
    public override string ToString() => $"Routine {kind.Name.Split('<', '>').ElementAtOrDefault(1) ?? kind.Name} of {Owner}";

    internal void Resume(World world, bool endOfFrame, bool isFirst = false)
    {
        if (IsDone) return;
        try
        {
            isAdvancing = true;
            if (isFirst || IsDue(world, endOfFrame)) Advance(world);
        }
        catch (Exception fault)
        {
            Log.Error(ToString(), fault);
            Stop();
        }
        isAdvancing = false;
        if (IsDone) Unwind();
    }

    bool IsDue(World world, bool endOfFrame) => wait.Kind switch
    {
        WaitKind.EndOfFrame => endOfFrame,
        _ when endOfFrame || since == world.Frame => false,
        WaitKind.Seconds => world.Seconds >= due - Slack,
        WaitKind.RealSeconds => world.RealSeconds >= due - Slack,
        WaitKind.Condition => ((Func<bool>)wait.Subject!)(),
        WaitKind.Awaited => ((IAwaited)wait.Subject!).IsDone,
        _ => true,
    };

    void Advance(World world)
    {
        while (!IsDone)
        {
            if (!nested.Peek().MoveNext())
            {
                nested.Pop().Dispose();
                if (nested.Count == 0) Stop();
                continue;
            }
            wait = nested.Peek().Current;
            if (wait.Kind == WaitKind.Nested) nested.Push((IEnumerator<Wait>)wait.Subject!);
            else if (wait is not { Kind: WaitKind.Awaited, Subject: null }) break;
        }
        since = world.Frame;
        due = wait.Length + (wait.Kind == WaitKind.RealSeconds ? world.RealSeconds : world.Seconds);
    }

    /// <summary>Runs the <c>finally</c> blocks of all iterators that were stopped before their end.</summary>
    void Unwind()
    {
        while (nested.TryPop(out var steps))
        {
            try
            {
                steps.Dispose();
            }
            catch (Exception fault)
            {
                Log.Error(ToString(), fault);
            }
        }
    }
}
