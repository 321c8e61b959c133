/*
 * Follows analytics records from SdkAnalytics through the ready and pending files to the upload
 * endpoint, and checks order, batching, limits and survival of restarts. A test starts the SDK or
 * a game, tracks events, lets simulated time pass and then compares what arrived. Uploads arrive
 * at the scripted publisher until Intercept diverts them into the batches list, where the raw body
 * and headers can be examined. Intercept reads the SDK's configuration and therefore has to follow
 * StartSdk, and it usually follows Drain as well, so that launch records do not mix with the
 * test's own.
 */
using System.IO.Compression;
using System.Text;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class UploadTests : PublisherTest
{
    /// <summary>
    /// Ready holds the records that may be uploaded, Pending those tracked while there is no
    /// consent.
    /// </summary>
    const string Ready = "zelsdata/readyevents_v4", Pending = "zelsdata/pendingevents_v4";

    readonly List<(string Body, Dictionary<string, string> Headers)> batches = [];

    /// <summary>
    /// The phases are normal play, an unreachable publisher, a request that arrives but whose
    /// answer fails, a kill with a restart, and a last flush after leaving.
    /// </summary>
    [Fact]
    public void Ten_minutes_of_play_arrive_in_order_and_each_once_through_a_kill_a_lost_answer_and_a_time_offline()
    {
        ConsentHelper.Data.Value = true;
        List<object?> made = [];
        Resume(A.Player(bounty: 3, items: [("Generic Weapon 1", 25), ("Generic Armor 1", 25)]));
        Fight(minutes: 2);
        game.Publisher.IsDown = true;
        Fight(minutes: 3);
        game.Publisher.IsDown = false;
        ScriptedServer.Instance.Fail(Uploads, arrives: true);
        Fight(minutes: 2);
        Saves.SaveToFile(false);
        Kill();
        Resume(A.Player(bounty: 9, items: [("Generic Weapon 1", 25), ("Generic Armor 1", 25)]));
        Fight(minutes: 3);
        game.Leave(TimeSpan.FromSeconds(1));
        game.Play(seconds: 31);

        var received = game.Publisher.Received.Where(record => record["ksdb_target"] is "event").ToArray();
        // The lower bound keeps the order check below from passing on a nearly empty run.
        Assert.InRange(Received.Count(name => name == "bounty.completed"), 5, 1000);
        Assert.Equal((2, 2), (Received.Count(name => name == "app_launch"), Received.Count(name => name == "session_start")));
        var heard = received.Where(record => record["event_name"] is not ("app_launch" or "session_start"));
        // Records go out oldest first, so those still in the ready file must be exactly the tail
        // of what was made. If 4 are left, all but the last 4 ids must have arrived, in order and
        // without repeats.
        Assert.Equal(made.SkipLast(Sdk.EventService.GetReadyEventsLeft()), heard.Select(record => record["event_id"]));

        void Resume(DescribedPlayer player)
        {
            // Subscribed anew for each run and before Start, so that no early event is missed.
            // Were the first subscription to outlive Kill, ids of the second run would be added
            // twice and the comparison would fail.
            SdkAnalytics.OnEventTracked += (_, record, _, _) => made.Add(record["event_id"]);
            Start(player);
        }

        void Fight(int minutes)
        {
            // Six taps per second with ten steps after each make 3600 steps a minute, so Fight(2)
            // is 720 taps and 7200 steps.
            for (var tap = 0; tap < minutes * 60 * 6; tap++)
            {
                Simulation.Tap();
                game.Step(10);
            }
        }
    }

    [Fact]
    public void A_batch_is_one_compact_object_with_the_headers_of_the_SDK()
    {
        StartSdk();
        // Sends the launch records first, so that the ready file then holds just the two logs as
        // lines[0] and lines[1].
        Drain();
        Intercept("OK");
        SdkAnalytics.TrackLog(KSLogLevel.Warning, "one");
        SdkAnalytics.TrackLog(KSLogLevel.Log, "two");
        // Must be read before time passes. The body is expected to contain these stored lines
        // character for character, joined by a comma.
        var lines = File.ReadAllLines(PathOf(Ready));
        game.Play(seconds: 61);

        // The answer "OK" confirms no record, so the batch was sent again.
        Assert.Equal(2, batches.Count);
        Assert.All(batches,
            batch => Assert.Equal($$"""{"game_id":"vorniks","is_test":false,"events":[{{lines[0]}},{{lines[1]}}]}""", batch.Body));
        // The order counts too: request headers come first and content headers after them, as
        // Intercept concatenates them.
        Assert.Equal(
            ["user-agent ks-ostrel-sdk",
                "user-agent-version 3.2.10", "x-api-key local", "content-type application/json", "content-encoding gzip"],
            batches[0].Headers.Select(header => $"{header.Key.ToLowerInvariant()} {header.Value}"));
    }

    /// <summary>
    /// Either count or size triggers a send without waiting for the timer: 25 small records stay,
    /// 26 go, and 3 records go when they hold 150,000 letters together.
    /// </summary>
    [Theory]
    [InlineData(25, 10, new int[0])]
    [InlineData(26, 10, new[] { 26 })]
    [InlineData(3, 50_000, new[] { 3 })]
    public void Enough_records_go_out_at_once(int records, int letters, int[] sizes)
    {
        StartSdk();
        Drain();
        Intercept("RecordId");
        Track(records, letters);
        game.Step(5);
        Assert.Equal(sizes, BatchSizes);
    }

    /// <summary>
    /// 300 small records split at 250. Of the records with 60,000 letters 8 fit, which is 480,000
    /// letters, while a ninth would make 540,000. A record with 64,000 letters is not sent at all.
    /// </summary>
    [Theory]
    [InlineData(300, 10, new[] { 250, 50 })]
    [InlineData(12, 60_000, new[] { 8, 4 })]
    [InlineData(1, 64_000, new int[0])]
    public void A_batch_and_a_record_have_their_limits(int records, int letters, int[] sizes)
    {
        StartSdk();
        Drain();
        // With the publisher down the records pile up. Otherwise the first 26 would leave at once
        // and the batch sizes would say nothing about the limits.
        game.Publisher.IsDown = true;
        Track(records, letters);
        game.Step(5);
        Intercept("RecordId");
        game.Play(seconds: 91);
        Assert.Equal(sizes, BatchSizes);
        // The ready file is empty in the oversized case too, so such a record does not stay behind
        // and block later ones.
        Assert.Equal((true, 0), (Sdk.EventService.IsPendingEventsSent(), PlayerFiles.Length(Ready)));
    }

    [Fact]
    public void Without_consent_only_the_launch_goes_out_and_the_rest_follows_with_it()
    {
        StartSdk(consents: false);
        SdkAnalytics.TrackCustom("early");
        game.Play(seconds: 31);
        Kill();
        StartSdk(consents: false);
        // The second launch reports false although the first run had no consent, so the mark of a
        // first launch outlives the kill.
        Assert.Equal([true, false], game.Publisher.Received.Select(launch => launch["app_first_launch"]));
        Assert.Empty(Told("live-operations", "event").Concat(Told("attribution", "event")));

        ConsentHelper.Data.Value = true;
        Drain();
        // The first two are the launches that went out without consent. The rest waited in the
        // pending file and keep their order across both runs.
        Assert.Equal(["app_launch", "app_launch", "session_start", "early", "session_start", "drain"], Received);
        Assert.All(game.Publisher.Received.Skip(2),
            record => Assert.Equal(("hunter", Sdk.Ksdid), (record["user_id"], record["device_ksdid"])));
        Assert.False(PlayerFiles.Exists(Pending));
    }

    [Fact]
    public void The_answer_to_the_launch_leaves_a_batch_alone_that_is_under_way()
    {
        StartSdk();
        Drain();
        Kill();
        // The first hold catches the launch request of the coming start and the second one the
        // batch, so the test can answer them separately.
        var answerLaunch = ScriptedServer.Instance.Hold(Uploads);
        StartSdk();
        var answerBatch = ScriptedServer.Instance.Hold(Uploads);
        Track(30, 10);
        game.Step(5);
        var stored = File.ReadAllText(PathOf(Ready));
        answerLaunch();
        game.Step(5);
        // The records of the open batch must stay on disk until their own answer comes; the
        // launch's answer may not remove them.
        Assert.Equal(stored, File.ReadAllText(PathOf(Ready)));
        Track(30, 10);
        game.Step(5);
        // The two calls are the launch and the first batch. Another 30 records would be enough to
        // go at once, but they wait while a batch is open.
        Assert.Equal(2, ScriptedServer.Instance.Calls(Uploads).Count);

        answerBatch();
        game.Play(seconds: 31);
        Assert.Equal(60, Received.Count(name => name == "filler"));
    }

    [Theory]
    [InlineData(Ready, true)]
    [InlineData(Pending, false)]
    public void A_damaged_file_loses_only_its_bad_lines(string file, bool consents)
    {
        StartSdk(consents);
        SdkAnalytics.TrackCustom("before");
        // Adds a line of NUL characters, a line of valid JSON that is no object, and an empty
        // line.
        File.AppendAllText(PathOf(file), "\0\0\0\n[1]\n\n");
        SdkAnalytics.TrackCustom("between");
        // This cut record has no line break at its end, so the next run must not glue "after" to
        // it, or that record would be lost as well.
        File.AppendAllText(PathOf(file), """{"event_name":"cut o""");
        Kill();
        StartSdk(consents);
        SdkAnalytics.TrackCustom("after");
        Kill();
        StartSdk();
        Drain();
        Assert.Equal(["before", "between", "after", "drain"], Received.Where(name => name is not ("app_launch" or "session_start")));
    }

    /// <summary>
    /// The rounds write 400 records of 10,000 letters, about 4 MB, which is well above the bound of
    /// 1,520,000 bytes for a single file.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void No_file_grows_without_bound_and_the_newest_records_are_kept(bool consents, bool isDown)
    {
        StartSdk(consents);
        game.Publisher.IsDown = isDown;
        for (var round = 0; round < 40; round++)
        {
            Track(10, 10_000);
            game.Step(5);
        }
        Assert.All(Directory.GetFiles(PathOf(""), "*", SearchOption.AllDirectories),
            file => Assert.InRange(new FileInfo(file).Length, 0, 1_520_000));

        // Tracked when the file may already be full, so room has to come from older records.
        SdkAnalytics.TrackCustom("newest");
        Kill();
        StartSdk();
        Drain();
        game.Play(seconds: 61);
        Assert.Single(Received, "newest");
    }

    [Fact]
    public void A_folder_that_refuses_loses_nothing_while_the_game_runs()
    {
        // A plain file takes the folder's name, so the folder cannot be created and writes fail.
        // The records must still arrive from memory.
        File.WriteAllText(PathOf("zelsdata"), "a file in the way");
        StartSdk();
        Drain();
        Assert.Equal(["app_launch", "session_start", "drain"], Received);
        Assert.True(Logged("WRITE for file"));
    }

    [Fact]
    public void With_a_thread_the_game_waits_for_no_file_and_its_end_finishes_them()
    {
        var worker = KSBackgroundWorker.Instance;
        worker.HasThread = true;
        using var gate = new ManualResetEventSlim();
        // Blocks the worker with its first job, so file work queued later cannot run until the
        // gate opens. The missing folder below proves that tracking did not wait for it.
        worker.ExecuteInBackground(gate.Wait);
        StartSdk();
        SdkAnalytics.TrackCustom("held");
        Assert.False(Directory.Exists(PathOf("zelsdata")));

        gate.Set();
        Kill();
        StartSdk();
        Drain();
        Assert.Single(Received, "held");
    }

    IEnumerable<int> BatchSizes => batches.Select(batch => ((List<object?>)Json.ReadObject(batch.Body)!["events"]!).Count);

    /// <summary>
    /// The letters are only the text field; the stored record is longer by its other fields.
    /// </summary>
    static void Track(int records, int letters)
    {
        for (var i = 0; i < records; i++) SdkAnalytics.TrackCustom("filler", new() { ["text"] = new string('x', letters) });
    }

    /// <summary>Tracks another event, because pending records are only sent after a new one.</summary>
    void Drain()
    {
        SdkAnalytics.TrackCustom("drain");
        game.Play(seconds: 31);
    }

    /// <summary>
    /// From here on this handler answers instead of the publisher, even while IsDown is set. An
    /// answer with "RecordId" confirms the batch, whereas "OK" leads to a repeat.
    /// </summary>
    void Intercept(string answer) => Shared.Get<LocalTransport>().Serve($"{Sdk.AppConfig!.ApiHost}/{Uploads}", request =>
    {
        using var text = new StreamReader(new GZipStream(request.Content!.ReadAsStream(), CompressionMode.Decompress), Encoding.UTF8);
        var headers = request.Headers.NonValidated.Concat(request.Content.Headers.NonValidated);
        batches.Add((text.ReadToEnd(), headers.ToDictionary(header => header.Key, header => header.Value.ToString())));
        return new() { Content = new StringContent(answer) };
    });
}
