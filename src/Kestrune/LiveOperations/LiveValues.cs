namespace Kestrune;

/// <summary>The values that the service has delivered: for each variable, by name, the entries that differ from the defaults.</summary>
public sealed class LiveValues : Dictionary<string, Dictionary<string, object?>>
{
    readonly Dictionary<(string Variable, string Key), string?> sources = [];

    /// <param name="source">Where the value was written, for error messages.</param>
    public void Set(string variable, string key, object? value, string? source = null)
    {
        sources[(variable, key)] = source;
        if (!TryGetValue(variable, out var entries)) this[variable] = entries = [];
        entries[key] = value;
    }

    public void Overlay(LiveValues upper)
    {
        foreach (var (variable, entries) in upper)
            foreach (var (key, value) in entries)
                Set(variable, key, value, upper.SourceOf(variable, key));
    }

    public string? SourceOf(string variable, string key) => sources.GetValueOrDefault((variable, key));
}
