namespace Kestrune;

/// <summary>Every variable that was defined, and the service's last word on them. Outlives a reload of the game.</summary>
public sealed class LiveVariables
{
    readonly Dictionary<string, LiveVariable> defined = [];
    LiveValues delivered = [];

    public event Action? Changed;

    public static LiveVariables Instance => Shared.Made<LiveVariables>();

    public IEnumerable<LiveVariable> All => defined.Values;

    /// <summary>A name that is defined again keeps its variable, with the values in force.</summary>
    public LiveVariable Define(string name, params ReadOnlySpan<(string Key, object Value)> defaults)
    {
        if (defined.TryGetValue(name, out var variable)) return variable;
        var entries = new Dictionary<string, object?>(defaults.Length);
        foreach (var (key, value) in defaults) entries.Add(key, value);
        defined[name] = variable = new(name, entries);
        variable.Take(delivered);
        return variable;
    }

    /// <summary>Replaces the last delivery as a whole: what it no longer names returns to its default.</summary>
    public void Deliver(LiveValues values)
    {
        delivered = values;
        foreach (var variable in defined.Values) variable.Take(values);
        Changed?.Invoke();
    }
}
