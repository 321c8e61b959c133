using System.IO.Compression;
using System.Text;

namespace Kestrune;

// A record is pending until all the data that it must contain is known. Then it is ready until the service has accepted it. If the answer
// is lost, the record is sent again, so the service may get it twice.
partial class KSEventService
{
    public const string ReadyEventsFileName = "readyevents_v4", PendingEventsFileName = "pendingevents_v4";

    const string ObsoleteReadyFile = "ready.events", ObsoletePendingFile = "pending.events";
    const int MaxEventSize = 64_000;
    const int MaxEventsCountSoft = 25, MaxBatchSizeSoft = 128_000;
    const int MaxEventsCountHard = 250, MaxBatchSizeHard = 512_000;
    const float FlushInterval = 30;

    RecordQueue pendingEvents = null!, readyEvents = null!;

    bool ReadyToSend => pendingEvents.IsLoaded && readyEvents.IsLoaded && KSTimeKeeper.ServerTimeReady.Completed
        && KestruneSDK.Instance is { AppConfig: not null, Ksdid: not "", PlayerId: not "" } && ConsentHelper.Data.Value;

    bool HasBatch => readyEvents is { Out: 0, Lines.Count: > 0 } && ReadyToSend;

    public int GetPendingEventsLeft() => pendingEvents.Lines.Count;
    public int GetReadyEventsLeft() => readyEvents.Lines.Count - readyEvents.Out;
    public bool IsPendingEventsSent() => pendingEvents.Lines.Count + readyEvents.Lines.Count == 0;

    void LoadAllEvents()
    {
        ZelStream.GetStream(ObsoleteReadyFile).Delete();
        ZelStream.GetStream(ObsoletePendingFile).Delete();
        (pendingEvents, readyEvents) = (new(PendingEventsFileName), new(ReadyEventsFileName));
    }

    /// <returns>True if there are enough records to upload them now.</returns>
    bool AddNewEvents(List<Fields> records)
    {
        if (!ReadyToSend)
        {
            pendingEvents.Add([.. records.Select(Json.Serialize)]);
            return false;
        }
        var all = pendingEvents.Lines.Select(Json.ReadObject).OfType<Fields>().Concat(records);
        readyEvents.Add([.. all.Select(Complete).Where(Fits)]);
        if (pendingEvents.Lines.Count > 0) pendingEvents.Clear();
        return GetReadyEventsLeft() > MaxEventsCountSoft || readyEvents.Bytes >= MaxBatchSizeSoft;
    }

    string Complete(Fields record)
    {
        var kind = record.ContainsKey("event_time_local") ? "event" : "state";
        if (record.GetValueOrDefault(kind + "_time_local") is long localTime)
            record[kind + "_time_server"] = KSTimeKeeper.LocalToServerInt64(localTime);
        record["session_start_time_server"] = CurrentSessionStartTimeServer;
        record["user_id"] = KestruneSDK.Instance.PlayerId;
        record["device_ksdid"] = KestruneSDK.Instance.Ksdid;
        return Json.Serialize(record);
    }

    static bool Fits(string line)
    {
        if (line.Length < MaxEventSize) return true;
        KSLogger.LogError("event too big", logOnMainThread: true);
        return false;
    }

    IEnumerator<Wait> FlushTimer()
    {
        while (true)
        {
            yield return Wait.Seconds(FlushInterval);
            if (HasBatch) yield return Wait.For(Flush());
        }
    }

    /// <summary>Uploads the next batch, unless another one is still being uploaded.</summary>
    IEnumerator<Wait> Flush()
    {
        if (!HasBatch) yield break;
        var batch = PopVolatileSendableEvents();
        yield return Wait.For(Upload(batch, accepted =>
        {
            if (accepted) readyEvents.RemoveOut();
            else readyEvents.Out = 0;
        }));
    }

    /// <summary>Uploads one record without touching the batches. If that fails, the record joins the next batch.</summary>
    IEnumerator<Wait> FlushAlone(string forcedEvent) => Upload([forcedEvent], accepted =>
    {
        if (!accepted) readyEvents.PutFirst([forcedEvent]);
    });

    List<string> PopVolatileSendableEvents()
    {
        List<string> batch = [];
        var batchSize = 0;
        foreach (var line in readyEvents.Lines.Take(MaxEventsCountHard))
        {
            batchSize += line.Length;
            // The first line is sent in any case. Otherwise an overlong line from a damaged file would block all the lines after it.
            if (batchSize >= MaxBatchSizeHard && batch.Count > 0) break;
            batch.Add(line);
        }
        readyEvents.Out = batch.Count;
        return batch;
    }

    static IEnumerator<Wait> Upload(List<string> batch, Action<bool> answered)
    {
        while (World.Current.IsLoading) yield return Wait.NextFrame;
        var (config, isTest) = (KestruneSDKConfig.Current, KestruneSDK.Instance.IsTestDevice);
        var gameId = config.KsGameId;
        var body = KSBackgroundWorker.Instance.Compute(() => BodyOf(gameId, isTest, batch));
        yield return Wait.For(body);
        yield return Wait.For(ApiRequestDEPRECATED.Post($"{config.ApiHost}/analytics/{gameId}/v{Version}", body.Result,
            new() { ["Content-Type"] = "application/json", ["Content-Encoding"] = "gzip" },
            answer => answered(answer.Contains("RecordId")), (_, _) => answered(false)));
    }

    static byte[] BodyOf(string gameId, bool isTest, List<string> batch)
    {
        var text = $$"""{"game_id":"{{gameId}}","is_test":{{(isTest ? "true" : "false")}},"events":[{{string.Join(',', batch)}}]}""";
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionMode.Compress)) gzip.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }
}
