namespace Kestrune;

/// <summary>A named group of values: its defaults, overlaid key by key with what the service delivered.</summary>
public sealed class LiveVariable
{
    readonly Dictionary<string, object?> defaults;

    internal LiveVariable(string name, Dictionary<string, object?> defaults) => (Name, Value, this.defaults) = (name, defaults, defaults);

    public string Name { get; }

    /// <summary>Only to be read. A delivery brings a new dictionary and leaves the old one as it was.</summary>
    public Dictionary<string, object?> Value { get; private set; }

    internal void Take(LiveValues delivered)
    {
        Value = defaults;
        if (!delivered.TryGetValue(Name, out var entries)) return;
        Value = new(defaults);
        foreach (var (key, value) in entries) Value[key] = value;
    }
}
