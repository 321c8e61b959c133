namespace Kestrune;

/// <summary>What the service says: by the name of a variable, the entries that differ from its defaults.</summary>
public sealed class LiveValues : Dictionary<string, Dictionary<string, object?>>
{
    public void Set(string variable, string key, object? value)
    {
        if (!TryGetValue(variable, out var entries)) this[variable] = entries = [];
        entries[key] = value;
    }

    public void Overlay(LiveValues upper)
    {
        foreach (var (variable, entries) in upper)
            foreach (var (key, value) in entries)
                Set(variable, key, value);
    }
}
