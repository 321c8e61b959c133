using System.Collections.Concurrent;

namespace Vorniks.Backend;

/// <summary>
/// The one door to the back end. One thread owns the one connection and takes the calls in order, so handlers need no locks. Nothing
/// is opened or started before the first call.
/// </summary>
public sealed class GameBackend(BackendSetup setup) : IDisposable
{
    const int LargestBatch = 64;
    const int LongestQueue = 4096;

    readonly BlockingCollection<(Call Call, TaskCompletionSource<Answer> Answer)> queue = new(LongestQueue);
    readonly Dispatcher dispatcher = new(setup);
    readonly Lock starting = new();
    Thread? thread;

    /// <summary>Never fails: trouble is an answer with status 503.</summary>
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

    /// <summary>Opens the database now, and throws if it cannot: for a server, which would rather not start.</summary>
    public void Open() => Inspect(_ => { });

    /// <summary>Runs code where a handler would run, without a player: tests look behind the scenes, and set them, with it.</summary>
    public void Inspect(Action<Request> work)
    {
        lock (starting)
        {
            if (thread != null) throw new InvalidOperationException("The back end is running, and its thread owns the database.");
            dispatcher.Inspect(work);
        }
    }

    /// <summary>Answers what is waiting, then closes the database.</summary>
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

    // All that waits shares one commit, which is most of what a write costs.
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
