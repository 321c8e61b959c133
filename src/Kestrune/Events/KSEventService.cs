namespace Kestrune;

/// <summary>Turns events into flat records, stores them and uploads them. This file handles the records and the sessions.</summary>
public sealed partial class KSEventService : Component, IAnalytics
{
    public const uint Version = 4;

    const double SessionTimeout = 180_000;

    readonly AdjustTracker adjustTracker = new();
    string currentSessionId = "", currentLocation = "";
    long currentSessionStartTime, currentSessionStartTimeServer;

    /// <summary>
    /// The start of the session, plus the time that the player has been away since. The current time minus this is how long the player has
    /// been present.
    /// </summary>
    long currentSessionStartTimeFocusedIn;
    double? sessionFocusOutTime;

    public event EventDelegate? OnEventTracked;

    /// <summary>-1 until the server's time is known.</summary>
    public long CurrentSessionStartTimeServer
    {
        get
        {
            if (currentSessionStartTimeServer == -1 && KSTimeKeeper.ServerTimeReady.Completed)
                currentSessionStartTimeServer = KSTimeKeeper.LocalToServerInt64(currentSessionStartTime);
            return currentSessionStartTimeServer;
        }
    }

    public string GetCurrentSesssionId() => currentSessionId;

    /// <summary>Records the entries of the economy change first, then the states that have changed, then the event.</summary>
    /// <param name="custom">This dictionary becomes the event's record, so more keys are added to it.</param>
    /// <param name="attributes">Alternating keys and values.</param>
    public void TrackEvent(string eventName, Fields? custom = null, EconomyChange? economyChange = null, params object?[] attributes)
    {
        var record = custom ?? [];
        foreach (var (key, value) in KSUtils.Attributes(attributes)) record[key] = value;
        if (World.Current.IsUnseen) return;

        var localTime = KSTimeKeeper.LocalInt64;
        var records = economyChange == null ? [] : ConstructEconomyEvents(eventName, economyChange, localTime, record);
        KestruneSDK.States.CaptureStates((stateIds, changed) =>
        {
            records.AddRange(changed.Select(state => ConstructStateEvent(state, localTime)));
            foreach (var (key, id) in stateIds) record[key] = id;
            records.Add(ConstructBaseEvent("event", eventName, localTime, null, record));
            if (AddNewEvents(records)) StartRoutine(Flush());
            OnEventTracked?.Invoke(eventName, record, economyChange, changed);
        });
    }

    /// <summary>The launch is uploaded alone, as soon as the server's time is known, and without player and device ids.</summary>
    internal void TrackAppLaunch()
    {
        if (World.Current.IsUnseen) return;
        var localTime = KSTimeKeeper.LocalInt64;
        var launch = ConstructBaseEvent("event", KSSystemNames.Event_AppLaunch, localTime, null,
            new() { ["app_first_launch"] = KestruneSDK.Instance.IsFirstLaunch, ["app_install_id"] = KSDeviceInfo.InstallId });
        KSTimeKeeper.ServerTimeReady.OnCompleted(() =>
        {
            launch["event_time_server"] = KSTimeKeeper.LocalToServerInt64(localTime);
            launch["session_start_time_server"] = CurrentSessionStartTimeServer;
            StartRoutine(FlushAlone(Json.Serialize(launch)));
        });
        adjustTracker.TrackAppLaunch();
    }

    internal void InitializeAnalytics() => adjustTracker.Initialize();

    protected override void OnCreated()
    {
        LoadAllEvents();
        BeginNewSession();
    }

    protected override void OnStarted()
    {
        if (!World.Current.IsUnseen) StartRoutine(FlushTimer());
    }

    // An idle game goes on when its window loses the focus, so the player only counts as away while the game is minimised.
    protected override void OnApplicationPause(bool paused)
    {
        if (paused)
        {
            sessionFocusOutTime = KSTimeKeeper.MillisecondsOf(World.Current.PausedAt);
            TrackEvent("focus_out");
            StartRoutine(Flush());
        }
        else if (sessionFocusOutTime is { } left) ComeBack(KSTimeKeeper.Local - left);
    }

    void ComeBack(double away)
    {
        sessionFocusOutTime = null;
        if (away is < 0 or > SessionTimeout)
        {
            KSTimeKeeper.ResetSync();
            BeginNewSession();
            return;
        }
        var duration = (long)Math.Round(away);
        currentSessionStartTimeFocusedIn += duration;
        TrackEvent("focus_in", null, null, "focus_out_duration", duration);
    }

    void BeginNewSession()
    {
        (currentSessionId, currentSessionStartTimeServer) = (KSUtils.NewId(), -1);
        currentSessionStartTime = currentSessionStartTimeFocusedIn = KSTimeKeeper.LocalInt64;
        TrackEvent("session_start");
    }

    List<Fields> ConstructEconomyEvents(string eventName, EconomyChange change, long localTime, Fields eventRecord)
    {
        var transactionId = KSUtils.NewId();
        eventRecord["economy_transaction_id"] = transactionId;
        return change.Select(entry => ConstructBaseEvent("economy", "economy_change", localTime, transactionId, new()
        {
            ["economy_trigger"] = eventName,
            ["economy_transaction_id"] = transactionId,
            ["economy_offer_id"] = change.OfferId,
            ["item_type"] = entry.Key.Type,
            ["item_name"] = entry.Key.Name,
            ["item_amount_changed"] = entry.Value,
        })).ToList();
    }

    Fields ConstructBaseEvent(string targetName, string eventName, long localTime, string? secondaryId, Fields record)
    {
        var eventId = KSUtils.NewId();
        PutKeys(record, targetName, eventId, secondaryId);
        record["event_version"] = Version;
        record["event_id"] = eventId;
        record["event_name"] = eventName;
        record["event_time_local"] = localTime;
        record["event_location"] = currentLocation;
        PutSession(record, localTime);
        return record;
    }

    Fields ConstructStateEvent(KSDataState state, long localTime)
    {
        var record = KSUtils.Copy(state.Properties);
        PutKeys(record, state.Name + "_state", state.Id, state.Variant);
        record["state_version"] = Version;
        record["state_time_local"] = localTime;
        PutSession(record, localTime);
        return record;
    }

    static void PutKeys(Fields record, string target, string? primary, string? secondary)
    {
        record["ksdb_target"] = target;
        record["ksdb_key_primary"] = primary;
        record["ksdb_key_secondary"] = secondary;
    }

    void PutSession(Fields record, long localTime)
    {
        record["session_id"] = currentSessionId;
        record["session_start_time_local"] = currentSessionStartTime;
        record["session_duration"] = localTime - currentSessionStartTime;
        record["session_duration_focused"] = localTime - currentSessionStartTimeFocusedIn;
    }
}
