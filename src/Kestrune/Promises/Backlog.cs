namespace Kestrune;

/// <summary>
/// Work that waits for a service to start. Without consent the service never starts, so only the newest work is kept. If some work fails,
/// this is logged, and affects neither the work after it nor the caller.
/// </summary>
sealed class Backlog
{
    const int Capacity = 200;

    readonly Queue<Action> waiting = new();
    bool isOpen;

    public void Add(Action work)
    {
        if (isOpen)
        {
            Do(work);
            return;
        }
        if (waiting.Count == Capacity) waiting.Dequeue();
        waiting.Enqueue(work);
    }

    /// <summary>Runs all waiting work in order. From then on, new work runs immediately.</summary>
    public void Open()
    {
        while (waiting.TryDequeue(out var work)) Do(work);
        isOpen = true;
    }

    static void Do(Action work)
    {
        try
        {
            work();
        }
        catch (Exception fault)
        {
            KSLogger.LogError($"A delivery to a service has failed: {fault}");
        }
    }
}
