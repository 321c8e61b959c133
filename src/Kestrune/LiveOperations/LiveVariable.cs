namespace Kestrune;

/// <summary>A named group of values: its defaults, overlaid key by key with what the service delivered.</summary>
public sealed class LiveVariable
{
    /// <summary>The key of a variable that is one value and no group.</summary>
    public const string OnlyKey = "value";

    LiveValues? lastDelivery;

    internal LiveVariable(string name, Dictionary<string, object?> defaults)
    {
        Name = name;
        Value = defaults;
        Defaults = defaults;
    }

    public string Name { get; }

    /// <summary>As they were registered. Only to be read.</summary>
    public Dictionary<string, object?> Defaults { get; }

    /// <summary>Only to be read. A delivery brings a new dictionary and leaves the old one as it was.</summary>
    public Dictionary<string, object?> Value { get; private set; }

    /// <summary>A delivered value that is not of the type asked for is named in the log, once, and gives way to the default.</summary>
    /// <param name="entries">An earlier <see cref="Value"/>, for those who keep one.</param>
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
