using System.Collections;

namespace Kestrune;

/// <summary>A named set of facts, for example about the device. Each change is reported once, with the next event.</summary>
public sealed class KSDataState
{
    public const string STATE_GAME = "game", STATE_DEVICE = "device", STATE_USER = "user", STATE_TEST = "test";
    public const string STATE_ATTRIBUTION = "attribution", STATE_TECH = "tech", STATE_OPS = "ops";
    public const string PROP_NAME = "state_name", PROP_VARIANT = "state_variant", PROP_EXPIRED = "state_expired", PROP_ID = "state_id";

    internal const string CaptureKeyPrefix = "state_id_";

    readonly Fields properties;
    string? jsonString;

    internal KSDataState(string name, string? variant, Action<KSDataState> hasChanged)
        : this(null, new Fields { [PROP_NAME] = name, [PROP_VARIANT] = variant, [PROP_EXPIRED] = false }, hasChanged) { }

    internal KSDataState(string? jsonString, Fields properties, Action<KSDataState> hasChanged)
    {
        (this.jsonString, this.properties) = (jsonString, properties);
        CaptureKey = CaptureKeyPrefix + Name;
        HasChanged += hasChanged;
    }

    public event Action<KSDataState>? HasChanged;

    public IReadOnlyDictionary<string, object?> Properties => properties;

    /// <summary>The key for this state's <see cref="Id"/> in the record of an event.</summary>
    public string CaptureKey { get; }

    public string Name => KSUtils.TryGetString(properties, PROP_NAME);
    public string Variant => KSUtils.TryGetString(properties, PROP_VARIANT);
    public string Key => Variant == "" ? Name : Variant;

    /// <summary>The id of the report that last included this state; null while the state has changes to report.</summary>
    public string? Id
    {
        get => this[PROP_ID] as string;
        internal set => (properties[PROP_ID], jsonString) = (value, null);
    }

    public bool Expired
    {
        get => this[PROP_EXPIRED] is true;
        set => this[PROP_EXPIRED] = value;
    }

    /// <summary>Setting null changes nothing.</summary>
    public object? this[string key]
    {
        get => properties.GetValueOrDefault(key);
        set
        {
            if (Store(key, value)) HasChanged?.Invoke(this);
        }
    }

    public void Set(string key, object? value) => this[key] = value;

    /// <param name="postChanges">False sets the values without marking the state as changed.</param>
    /// <param name="keyValues">Alternating keys and values. Keys are converted to lower case.</param>
    public void Set(bool postChanges, params ReadOnlySpan<object?> keyValues)
    {
        if (keyValues.Length % 2 != 0)
            throw new ArgumentException("state key values must contain an even number of parameters (key/val pairs)");
        var changed = false;
        for (var i = 0; i < keyValues.Length; i += 2)
        {
            var key = ((string)keyValues[i]!).ToLowerInvariant();
            if (keyValues[i + 1] is ICollection) KSLogger.LogWarning("data states do not support collections, ignoring " + key, true);
            else changed |= Store(key, keyValues[i + 1]);
        }
        if (changed && postChanges) HasChanged?.Invoke(this);
    }

    /// <summary>Returns the state as JSON.</summary>
    public override string ToString() => jsonString ??= Json.Serialize(properties);

    bool Store(string key, object? value)
    {
        if (value == null || IsSame(value, this[key])) return false;
        (properties[key], jsonString) = (value, null);
        return true;
    }

    // A number that was read from the file may have a different type than the same number in the game.
    static bool IsSame(object value, object? stored) =>
        value.Equals(stored) || stored is long or double && Json.Serialize(value) == Json.Serialize(stored);
}
