using System.Collections.Concurrent;

namespace Vorniks.Backend;

/// <summary>
/// The entry point to the back end. A single thread owns the database connection and takes the calls in order, so handlers need no locks.
/// Nothing is opened or started before the first call.
/// </summary>
public sealed class GameBackend(BackendSetup setup) : IDisposable
{
    const int LargestBatch = 64;
    const int LongestQueue = 4096;

    readonly BlockingCollection<(Call Call, TaskCompletionSource<Answer> Answer)> queue = new(LongestQueue);
    readonly Dispatcher dispatcher = new(setup);
    readonly Lock starting = new();
    Thread? thread;

    /// <summary>Never throws: a failure is an answer with status 503.</summary>
    public Task<Answer> Send(Call call)
    {
        lock (starting)
        {
            if (queue.IsAddingCompleted) return Task.FromResult(Answer.Unavailable);
            if (setup.Folder == null) return Task.FromResult(dispatcher.AnswerAll([call])[0]);

            var answer = new TaskCompletionSource<Answer>(TaskCreationOptions.RunContinuationsAsynchronously);
            if (!queue.TryAdd((call, answer))) return Task.FromResult(Answer.Unavailable);
            thread ??= StartThread();
            return answer.Task;
        }
    }

    /// <summary>Opens the database now, and throws if that fails. Servers call this first, so as not to start without a database.</summary>
    public void Open() => Inspect(_ => { });

    /// <summary>Runs code the way a handler runs, but without a player. Tests use it to read and change the back end's data.</summary>
    public void Inspect(Action<Request> work)
    {
        lock (starting)
        {
            if (thread != null) throw new InvalidOperationException("The back end is running, and its thread owns the database.");
            dispatcher.Inspect(work);
        }
    }

    /// <summary>Answers all waiting calls, then closes the database.</summary>
    public void Dispose()
    {
        lock (starting) queue.CompleteAdding();
        thread?.Join();
        dispatcher.Dispose();
    }

    Thread StartThread()
    {
        var started = new Thread(AnswerCalls) { Name = "Back end", IsBackground = true };
        started.Start();
        return started;
    }

    // All waiting calls share one commit, because committing is most of the cost of a write.
    void AnswerCalls()
    {
        foreach (var first in queue.GetConsumingEnumerable())
        {
            List<(Call Call, TaskCompletionSource<Answer> Answer)> batch = [first];
            while (batch.Count < LargestBatch && queue.TryTake(out var next)) batch.Add(next);
            var answers = dispatcher.AnswerAll([.. batch.Select(waiting => waiting.Call)]);
            for (var i = 0; i < answers.Length; i++) batch[i].Answer.SetResult(answers[i]);
        }
    }
}
