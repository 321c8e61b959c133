/*
 * Checks the SDK's building blocks: the promises Once and BinOnce, the background worker with its
 * dispatcher, the logger and the JSON writer. Several tests collect what the handlers receive in
 * one list, whose order is part of the expected result. The worker tests also run a headless game,
 * since completions wait for a step of its main thread.
 */
namespace Vorniks.Tests;

public sealed class PromiseTests
{
    readonly List<object?> heard = [];

    [Fact]
    public void Only_the_first_result_counts_and_late_handlers_run_at_once()
    {
        var (once, bound) = (new Once<int>(), new Once<string>());
        bound.Bind(once.Map(number => $"got {number}"));
        // The inner handler is added while the promise is completing and still has to receive the
        // 1. The later 2 is ignored.
        once.OnCompleted(() => once.OnCompleted(number => heard.Add(number)));
        once.Complete(1);
        once.Complete(2);
        bound.OnCompleted(heard.Add);
        Assert.Equal([1, "got 1"], heard);
    }

    [Fact]
    public void An_outcome_reaches_only_the_handlers_of_its_kind()
    {
        Action<BinOnce<int, string>>[] ends = [open => open.CompleteTrue(4), open => open.CompleteFalse("no"), open => open.Complete(true)];
        foreach (var end in ends)
        {
            var promise = new BinOnce<int, string>();
            promise.OnTrue(number => heard.Add(number)).OnFalse(heard.Add).MapOnTrue(number => number * 2)
                .OnTrue(doubled => heard.Add(doubled)).OnFalse(heard.Add);
            Assert.False(promise.True || promise.False);
            // An outcome of null is refused and must leave the promise open, since it is completed
            // right afterwards.
            Assert.Throws<ArgumentException>(() => promise.Complete(null));
            end(promise);
            heard.Add(promise.True);
        }
        // Success with 4 gives 4, then 8 from the mapped promise. Failure gives "no", but null
        // from the mapped one, which does not carry the reason over. A bare true has no value, so
        // no handler runs and only the state is noted.
        Assert.Equal([4, 8, true, "no", null, false, true], heard);
    }

    [Fact]
    public void The_worker_goes_on_after_a_fault_and_completes_on_the_games_thread()
    {
        using var game = new Headless();
        var (worker, dispatcher) = (KSBackgroundWorker.Instance, KSMainThreadDispatcher.Instance);
        worker.HasThread = true;
        worker.ExecuteInBackground(() => throw new IOException("Full"), () => heard.Add("failed"));
        worker.ExecuteInBackground(() => dispatcher.Enqueue(() => heard.Add(worker.IsWorkerThread)), () => heard.Add("done"));
        // Dispose lets the queued work finish, yet nothing is heard until the game steps, because
        // the completions wait for the main thread. The false in the middle shows that the worker
        // did not run them.
        worker.Dispose();
        Assert.Empty(heard);
        game.Step();
        Assert.Equal(["failed", false, "done"], heard);
        Assert.Contains(game.Log, line => line.Text.Contains("Error running background task"));
    }

    [Fact]
    public async Task What_was_to_be_computed_when_the_game_ends_is_computed()
    {
        using var game = new Headless();
        using var isClosing = new ManualResetEventSlim();
        var worker = KSBackgroundWorker.Instance;
        worker.HasThread = true;
        // This task holds the worker until the event is set, so both computations are still queued
        // when closing begins.
        worker.ExecuteInBackground(isClosing.Wait);
        var (answer, failure) = (worker.Compute(() => 6 * 7), worker.Compute<int>(() => throw new IOException("Full")));

        var closing = new Thread(worker.Dispose);
        closing.Start();
        // The closing thread is waiting once it is inside Dispose. Only then is the worker
        // released, so the queue is truly worked off during closing.
        SpinWait.SpinUntil(() => closing.ThreadState == ThreadState.WaitSleepJoin);
        isClosing.Set();
        closing.Join();
        Assert.True(answer.IsCompleted && failure.IsCompleted);
        Assert.Equal(42, await answer);
        await Assert.ThrowsAsync<IOException>(() => failure);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Any_thread_may_log(bool logOnMainThread)
    {
        Exception? fault = null;
        // The exception is caught inside the thread, as an uncaught one there would end the whole
        // process instead of failing the test.
        var thread = new Thread(() => fault = Record.Exception(() => KSLogger.LogError("From afar", logOnMainThread)));
        thread.Start();
        thread.Join();
        Assert.Null(fault);
    }

    [Fact]
    public void Json_reads_back_what_it_wrote_and_survives_what_it_cannot_write()
    {
        object?[] values = [0.1 + 0.2, 1e300, long.MinValue, "\"ü\n\ud800", double.PositiveInfinity, AdType.Offerwall];
        var text = Json.Serialize(new Dictionary<string, object?> { ["values"] = values });
        Assert.DoesNotContain('\n', text);
        // Numbers return exactly, the lone surrogate becomes the replacement character, infinity
        // becomes null and an enum value its name.
        Assert.Equal([0.1 + 0.2, 1e300, long.MinValue, "\"ü\n\ufffd", null, "Offerwall"], (List<object?>)Json.ReadObject(text)!["values"]!);
    }
}
