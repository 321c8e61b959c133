namespace Kestrune;

/// <summary>A named group of values: its defaults, overlaid key by key with what the service delivered.</summary>
public sealed class LiveVariable
{
    /// <summary>The key of a variable that is a single value, not a group.</summary>
    public const string OnlyKey = "value";

    LiveValues? lastDelivery;

    internal LiveVariable(string name, Dictionary<string, object?> defaults)
    {
        Name = name;
        Value = defaults;
        Defaults = defaults;
    }

    public string Name { get; }

    /// <summary>The defaults as they were registered. Do not change them.</summary>
    public Dictionary<string, object?> Defaults { get; }

    /// <summary>The current values. Do not change them: a delivery creates a new dictionary, and the old one stays as it was.</summary>
    public Dictionary<string, object?> Value { get; private set; }

    /// <summary>Returns a value. If a delivered value has the wrong type, this is logged once, and the default is used.</summary>
    /// <param name="entries">An earlier <see cref="Value"/> to read from; null for the current one.</param>
    public T Read<T>(string key, T defaultValue, Dictionary<string, object?>? entries = null)
    {
        entries ??= Value;
        try
        {
            return KSUtils.GetValue(entries, key, defaultValue);
        }
        catch (Exception fault) when (fault is FormatException or InvalidCastException or OverflowException
            && !Equals(entries[key], Defaults.GetValueOrDefault(key)))
        {
            var source = lastDelivery?.SourceOf(Name, key) ?? "Live values";
            Log.Error($"{source}: \"{key}\" of \"{Name}\" must be of the type {typeof(T).Name}, so its default is used.");
            if (Defaults.TryGetValue(key, out var registered)) entries[key] = registered;
            else entries.Remove(key);
            return KSUtils.GetValue(entries, key, defaultValue);
        }
    }

    internal void Take(LiveValues delivered)
    {
        lastDelivery = delivered;
        Value = Defaults;
        if (!delivered.TryGetValue(Name, out var entries)) return;
        Value = new(Defaults);
        foreach (var (key, value) in entries) Value[key] = value;
    }
}
