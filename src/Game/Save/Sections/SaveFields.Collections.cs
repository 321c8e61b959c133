namespace Vorniks;

// Saves and loads lists, dictionaries and records.
partial class SaveFields
{
    SaveFields NextRecord => field ??= new();

    SaveWriter Writer => writer ?? throw new InvalidOperationException("Nothing is written while loading.");

    /// <summary>
    /// Saves the values as one list. Loading keeps the list's length: if the saved list is shorter, the remaining values stay as they are.
    /// </summary>
    public void KeepAll<T>(string key, IList<T> values)
    {
        WriteAll(key, values);
        if (IsSaving) return;
        var saved = Find(key).AsList();
        if (saved.Count > values.Count) throw new InvalidDataException($"\"{key}\" has more than {values.Count} entries.");
        for (var i = 0; i < saved.Count; i++) values[i] = Convert<T>(saved[i])!;
    }

    /// <summary>Saves each value under its own key: the prefix and a number, counted from <paramref name="first"/>.</summary>
    public void KeepNumbered<T>(string keyPrefix, T[] values, T fallback = default!, int first = 1)
    {
        for (var i = 0; i < values.Length; i++) Keep(Key(keyPrefix, first + i), ref values[i], fallback);
    }

    public void KeepDictionary<T>(string key, Dictionary<string, T> values)
    {
        if (IsSaving)
        {
            var entries = BeginMap();
            foreach (var (name, value) in values) entries.Add(name, value);
            Write(key, entries);
            return;
        }
        values.Clear();
        foreach (var (name, value) in Find(key).AsMap()) values[name.AsString() ?? ""] = Convert<T>(value)!;
    }

    /// <summary>Saves the counts as a list of records with two fields.</summary>
    public void KeepCounts<T>(string key, string nameKey, Dictionary<T, int> counts) where T : notnull
    {
        const string Count = "count";
        WriteRecords(key, counts, (record, pair) =>
        {
            record.Write(nameKey, pair.Key);
            record.Write(Count, pair.Value);
        });
        if (IsSaving) return;
        counts.Clear();
        foreach (var record in Records(key)) counts[Convert<T>(record[nameKey])!] = record[Count].AsInt();
    }

    /// <summary>Saves each item as a record. Loading replaces the list's content with new items.</summary>
    public void KeepList<T>(string key, List<T> items, Action<SaveFields, T> keep) where T : new()
    {
        WriteRecords(key, items, keep);
        if (IsSaving) return;
        items.Clear();
        foreach (var record in Records(key))
        {
            var item = new T();
            keep(record, item);
            items.Add(item);
        }
    }

    /// <summary>Writes the values as one list. Does nothing while loading.</summary>
    public void WriteAll<T>(string key, IEnumerable<T> values)
    {
        if (IsLoading) return;
        var list = BeginList();
        foreach (var value in values) list.Add(value);
        Write(key, list);
    }

    /// <summary>Writes each item as a record. Does nothing while loading.</summary>
    public void WriteRecords<T>(string key, IEnumerable<T> items, Action<SaveFields, T> keep)
    {
        if (IsLoading) return;
        var list = BeginList();
        foreach (var item in items) list.Add(Record(item, keep));
        Write(key, list);
    }

    /// <summary>The records of a saved list, for loading; empty while saving.</summary>
    public IEnumerable<SaveFields> Records(string key) =>
        IsLoading ? Find(key).AsList().Select(record => new SaveFields(record.AsMap())) : [];

    /// <summary>A saved record, for loading; null if there is none, and while saving.</summary>
    public SaveFields? FindRecord(string key) => IsLoading && !Find(key).IsNil ? new(Find(key).AsMap()) : null;

    /// <summary>Packs an item as a record, while saving. Write the result at once, because the next record reuses its memory.</summary>
    public SaveWriter Record<T>(T item, Action<SaveFields, T> keep)
    {
        var entries = NextRecord.Writer.Restart();
        keep(NextRecord, item);
        return entries;
    }

    /// <inheritdoc cref="SaveWriter.BeginMap"/>
    public SaveWriter BeginMap() => Writer.BeginMap();

    /// <inheritdoc cref="SaveWriter.BeginMap"/>
    public SaveWriter BeginList() => Writer.BeginList();
}
