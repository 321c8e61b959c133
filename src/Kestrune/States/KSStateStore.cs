namespace Kestrune;

/// <summary>Holds the data states, keeps them between launches, and tells the event service which have changed.</summary>
public sealed class KSStateStore : Component
{
    public const string StatesFileName = "states_v4";

    const string ObsoleteFileName = "states";
    const float WriteDelay = 5;

    readonly OrderedDictionary<string, KSDataState> managedStates = [];
    readonly Fields stateIds = [];
    ZelStream stateStream = null!;
    Routine? pendingWrite;

    public event Action? StoreWillCapture;

    /// <summary>The state with this name. It is created if it does not exist.</summary>
    public KSDataState this[string stateName, string? stateVariant = null] =>
        GetState(stateName, stateVariant) ?? throw new ArgumentException("A state needs a name.", nameof(stateName));

    /// <summary>Returns the state with this name, and creates it if it does not exist. Returns null if the name is missing.</summary>
    public KSDataState? GetState(string? stateName, string? stateVariant = null)
    {
        if (string.IsNullOrEmpty(stateName))
        {
            KSLogger.LogError("stateName cannot be null", logOnMainThread: true);
            return null;
        }
        var key = string.IsNullOrEmpty(stateVariant) ? stateName : stateVariant;
        if (!managedStates.TryGetValue(key, out var state)) managedStates[key] = state = new(stateName, stateVariant, OnStateChanged);
        return state;
    }

    /// <param name="onCapture">
    /// Called with the ids of all states, each under its <see cref="KSDataState.CaptureKey"/>, and with the states that have changed.
    /// </param>
    public void CaptureStates(Action<Fields, List<KSDataState>> onCapture)
    {
        StoreWillCapture?.Invoke();
        var captureId = KSUtils.NewId();
        List<KSDataState> changed = [.. managedStates.Values.Where(state => string.IsNullOrEmpty(state.Id))];
        foreach (var state in changed) state.Id = captureId;
        foreach (var state in managedStates.Values) stateIds[state.CaptureKey] = state.Id;
        foreach (var state in changed.Where(state => state.Expired)) managedStates.Remove(state.Key);
        // The new ids must be written to the file, or the next launch would report the same changes again.
        if (changed.Count > 0) ScheduleWrite();
        onCapture(stateIds, changed);
        ForceWrite();
    }

    /// <summary>Writes the changes now, not after a few seconds.</summary>
    public void ForceWrite()
    {
        if (pendingWrite == null) return;
        pendingWrite.Stop();
        pendingWrite = null;
        stateStream.Write(overwriteAll: true, [.. managedStates.Values.Select(state => state.ToString())]);
    }

    /// <summary>Marks the state as expired: it is reported once more, and then deleted.</summary>
    public KSDataState? RemoveState(string stateName, string? stateVariant = null)
    {
        if ((managedStates.GetValueOrDefault(stateVariant ?? "") ?? managedStates.GetValueOrDefault(stateName)) is not { } state)
            return null;
        if (state.Name != stateName)
        {
            KSLogger.LogWarning($"could not expire variant {stateVariant}because stateName does not match!", logOnMainThread: true);
            return null;
        }
        state.Expired = true;
        return state;
    }

    public List<KSDataState> RemoveVariantsByDiff(string stateName, ICollection<string> keep) =>
        RemoveVariantsByDiff(stateName, keep.Contains);

    public List<KSDataState> RemoveVariantsByDiff(string stateName, Func<string, bool> keep)
    {
        List<KSDataState> expired = [];
        foreach (var state in managedStates.Values.Where(state => state.Name == stateName))
        {
            if (state.Variant == "") KSLogger.LogWarning($"could not remove state {stateName}because it is not a variant", true);
            else if (!keep(state.Variant)) expired.Add(state);
        }
        foreach (var state in expired) state.Expired = true;
        return expired;
    }

    /// <summary>Deletes all states except those about the device, the game and the attribution.</summary>
    public void Reset()
    {
        KSDataState[] kept = [this[KSDataState.STATE_DEVICE], this[KSDataState.STATE_GAME], this[KSDataState.STATE_ATTRIBUTION]];
        managedStates.Clear();
        foreach (var state in kept) managedStates[state.Key] = state;
        stateIds.Clear();
        ScheduleWrite();
    }

    // The file is read immediately: it is small, and the device's id is needed at once.
    protected override void OnCreated()
    {
        ZelStream.GetStream(ObsoleteFileName).Delete();
        stateStream = ZelStream.GetStream(StatesFileName);
        foreach (var line in stateStream.ReadAllLines()) Load(line);
    }

    protected override void OnApplicationPause(bool paused) => ForceWrite();
    protected override void OnApplicationQuit() => ForceWrite();

    void Load(string line)
    {
        if (Json.ReadObject(line) is not { } properties || KSUtils.TryGetString(properties, KSDataState.PROP_NAME) == "")
        {
            KSLogger.LogWarning("a state could not be deserialized", logOnMainThread: true);
            return;
        }
        var state = new KSDataState(line, properties, OnStateChanged);
        if (!managedStates.TryAdd(state.Key, state)) KSLogger.LogWarning("2 states share key " + state.Key, logOnMainThread: true);
    }

    void OnStateChanged(KSDataState state)
    {
        state.Id = null;
        ScheduleWrite();
    }

    void ScheduleWrite() => pendingWrite ??= StartRoutine(WriteSoon());

    IEnumerator<Wait> WriteSoon()
    {
        yield return Wait.RealSeconds(WriteDelay);
        ForceWrite();
    }
}
