namespace Kestrune;

/// <summary>
/// Does work that a frame must not wait for, one job after the other: files, compression, and web services that run in this process. Jobs
/// must not touch the game. When the game ends, the jobs in the queue are finished first.
/// </summary>
public sealed class KSBackgroundWorker : Component, IDisposable
{
    readonly World world = World.Current;

    // Uses threads that already exist: a new one cannot start while the graphics driver is being loaded, and would delay the game's start.
    readonly ConcurrentExclusiveSchedulerPair threads = new();
    bool isClosed;

    public static KSBackgroundWorker Instance => Shared.Find<KSBackgroundWorker>() ?? Persistent.Create<KSBackgroundWorker>();

    /// <summary>
    /// If false, jobs run inside the call, because a game that is stepped by hand does not wait for threads. Set this before the first job.
    /// </summary>
    public bool HasThread { get; set; } = World.Current.Setup.Clock is not ManualClock;

    public bool IsWorkerThread => TaskScheduler.Current == threads.ExclusiveScheduler;

    /// <param name="onComplete">Runs in a later step, even if the work has failed.</param>
    public void ExecuteInBackground(Action work, Action? onComplete = null)
    {
        var job = new Job(work, onComplete);
        if (!HasThread || isClosed) Run(job);
        else Task.Factory.StartNew(() => Run(job), default, TaskCreationOptions.None, threads.ExclusiveScheduler);
    }

    /// <summary>For work that has a result. An exception is stored in the task, and is not logged.</summary>
    public Task<T> Compute<T>(Func<T> work)
    {
        var result = new TaskCompletionSource<T>();
        ExecuteInBackground(() =>
        {
            try
            {
                result.SetResult(work());
            }
            catch (Exception fault)
            {
                result.SetException(fault);
            }
        });
        return result.Task;
    }

    public void ExecuteInMainThread(Action work)
    {
        if (IsWorkerThread) Post(work);
        else work();
    }

    public void Dispose()
    {
        isClosed = true;
        threads.Complete();
        threads.Completion.Wait();
    }

    protected override void OnDestroyed() => Dispose();

    void Run(Job job)
    {
        try
        {
            job.Work();
        }
        catch (Exception fault)
        {
            Post(() => KSLogger.LogError($"Error running background task: {fault}\n for job {job.Work.Method.Name}"));
        }
        if (job.Completion != null) Post(job.Completion);
    }

    void Post(Action work) => world.Post(work);

    sealed record Job(Action Work, Action? Completion);
}
