using System.Buffers;
using System.Text.Json;

namespace Vorniks.Engine;

/// <summary>The preferences as they lie in the player's folder: one JSON object of texts.</summary>
sealed class PreferenceFile
{
    public const string Name = "preferences.json";

    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);

    // A file that is only out of reach may be sound: defaults must not be written over it.
    readonly bool isOutOfReach;
    bool hasChanges;

    public PreferenceFile()
    {
        try
        {
            if (PlayerFiles.Read(Name) is { } content && !TryParse(content)) PlayerFiles.KeepAside(Name);
        }
        catch (Exception fault) when (SafeFile.IsDiskTrouble(fault))
        {
            isOutOfReach = true;
            Complain(fault);
        }
    }

    /// <summary>Null stands for "no such key".</summary>
    public string? this[string key]
    {
        get => values.GetValueOrDefault(key);
        set
        {
            if (value == this[key]) return;
            if (value == null) values.Remove(key);
            else values[key] = value;
            hasChanges = true;
            Save();
        }
    }

    public void Clear()
    {
        values.Clear();
        hasChanges = true;
        Save();
    }

    public bool Save()
    {
        if (!hasChanges || isOutOfReach) return !hasChanges;
        try
        {
            PlayerFiles.Write(Name, Print());
            hasChanges = false;
        }
        catch (Exception fault) when (SafeFile.IsDiskTrouble(fault))
        {
            Log.Error($"{Name} cannot be written: {fault.Message}");
        }
        return !hasChanges;
    }

    bool TryParse(byte[] content)
    {
        try
        {
            using var document = JsonDocument.Parse(content);
            foreach (var entry in document.RootElement.EnumerateObject()) values[entry.Name] = entry.Value.ToString();
            return true;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            values.Clear();
            Complain(fault);
            return false;
        }
    }

    static void Complain(Exception fault) => Log.Error($"{Name} cannot be read, so the defaults are used: {fault.Message}");

    ReadOnlySpan<byte> Print()
    {
        var printed = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(printed, new() { Indented = true }))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values) json.WriteString(key, value);
            json.WriteEndObject();
        }
        return printed.WrittenSpan;
    }
}
