namespace Kestrune;

/// <summary>All variables that were defined, and the values that the service delivered last. They outlive a reload of the game.</summary>
public sealed class LiveVariables
{
    readonly Dictionary<string, LiveVariable> defined = [];
    LiveValues delivered = [];

    public event Action? Changed;

    public static LiveVariables Instance => Shared.Made<LiveVariables>();

    public IEnumerable<LiveVariable> All => defined.Values;

    /// <summary>Defines a variable. If the name exists already, its variable is returned, with the current values.</summary>
    public LiveVariable Define(string name, params ReadOnlySpan<(string Key, object Value)> defaults)
    {
        if (defined.TryGetValue(name, out var variable)) return variable;
        var entries = new Dictionary<string, object?>(defaults.Length);
        foreach (var (key, value) in defaults) entries.Add(key, value);
        defined[name] = variable = new(name, entries);
        variable.Take(delivered);
        return variable;
    }

    /// <summary>Replaces the last delivery as a whole. Values that are missing from the new one return to their defaults.</summary>
    public void Deliver(LiveValues values)
    {
        delivered = values;
        foreach (var variable in defined.Values) variable.Take(values);
        Changed?.Invoke();
    }
}
