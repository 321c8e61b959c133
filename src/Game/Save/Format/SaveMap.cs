using System.Collections;

namespace Vorniks;

/// <summary>
/// A saved game, or a record inside one. Keys are strings or integers: <c>new SaveMap { { "id", gem.id }, { "level", gem.level } }</c>.
/// </summary>
public sealed class SaveMap() : IEnumerable<(SaveValue Key, SaveValue Value)>
{
    readonly Dictionary<object, SaveValue> entries = [];

    public SaveMap(IDictionary dictionary) : this()
    {
        foreach (DictionaryEntry entry in dictionary) Add(entry.Key, entry.Value);
    }

    public int Count => entries.Count;

    /// <exception cref="InvalidDataException">There is no such key.</exception>
    public SaveValue this[object key] =>
        TryGet(key, out var value) ? value : throw new InvalidDataException($"The saved record has no \"{key}\".");

    /// <summary>If the key already exists, its value is replaced.</summary>
    public void Add(object key, object? value) => Set(key, SaveValue.From(value));

    public void Set(object key, SaveValue value) => entries[Plain(key)] = value;
    public void Remove(object key) => entries.Remove(Plain(key));
    public bool Has(object key) => entries.ContainsKey(Plain(key));
    public bool TryGet(object key, out SaveValue value) => entries.TryGetValue(Plain(key), out value);
    public SaveValue Get(object key, object? defaultValue = null) => TryGet(key, out var value) ? value : SaveValue.From(defaultValue);

    public void AddMissing(SaveMap other)
    {
        foreach (var (key, value) in other.entries) entries.TryAdd(key, value);
    }

    public IEnumerator<(SaveValue Key, SaveValue Value)> GetEnumerator()
    {
        foreach (var (key, value) in entries) yield return (new(key), value);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static object Plain(object key) => key as string ?? SaveValue.From(key).Plain ?? throw new InvalidDataException("A key is nil.");
}
