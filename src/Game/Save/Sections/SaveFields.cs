using System.Runtime.CompilerServices;

namespace Vorniks;

/// <summary>
/// A save map, or a record inside one, while it is written or read. A section names each key once, with its field, and the same
/// lines serve both ways: <c>save.Keep("evolutionStage", ref game.evolutionStage, 1)</c>.
/// </summary>
/// <remarks>
/// Saving is to make no garbage, so a setter reaches its object through a static member or its owner parameter, not through a local.
/// </remarks>
sealed partial class SaveFields
{
    const string DatePrefix = "date_object_";

    /// <summary>Empty while saving.</summary>
    readonly SaveMap map;

    readonly SaveWriter? writer;

    /// <summary>For saving, again and again.</summary>
    public SaveFields() => (map, writer) = ([], new());

    /// <summary>For loading.</summary>
    public SaveFields(SaveMap saved) => map = saved;

    public bool IsLoading => writer == null;
    public bool IsSaving => writer != null;

    Dictionary<(string, string), string> JoinedKeys => field ??= [];

    /// <summary>The two as one text, which is not made anew for every save.</summary>
    public string Key(string start, string end) =>
        JoinedKeys.TryGetValue((start, end), out var key) ? key : JoinedKeys[(start, end)] = start + end;

    /// <inheritdoc cref="Key(string, string)"/>
    public string Key(string start, int number) => Key(start, number.ToString());

    /// <param name="fallback">What a save without this key gives.</param>
    public void Keep<T>(string key, ref T field, T fallback = default!)
    {
        if (IsLoading) field = Read(key, fallback);
        else Write(key, field);
    }

    /// <summary>For a property: saving never calls its setter.</summary>
    public void Keep<T>(string key, T value, Action<T> set, T fallback = default!)
    {
        if (IsLoading) set(Read(key, fallback));
        else Write(key, value);
    }

    /// <summary>A save without this key is damaged.</summary>
    public void Need<T>(string key, ref T field)
    {
        if (IsLoading) field = Convert<T>(map[key]) ?? field;
        else Write(key, field);
    }

    /// <inheritdoc cref="Need{T}(string, ref T)"/>
    public void Need<TOwner, T>(string key, TOwner owner, T value, Action<TOwner, T> set)
    {
        Need(key, ref value);
        if (IsLoading) set(owner, value);
    }

    /// <summary>Null and 0 are not written.</summary>
    public void KeepIfSet<T>(string key, ref T field)
    {
        if (IsLoading || !EqualityComparer<T>.Default.Equals(field, default)) Keep<T>(key, ref field!);
    }

    /// <summary>Some dates stand under a longer key. Reading finds either.</summary>
    public void KeepDateObject(string key, ref DateTime date) => Keep(IsLoading ? key : Key(DatePrefix, key), ref date);

    /// <summary>For what is not read back into the same place. Does nothing while loading.</summary>
    public void Write<T>(string key, T value)
    {
        if (writer == null) return;
        if (IsNaN(value)) throw new InvalidDataException($"\"{key}\" is not a number.");
        writer.Add(key, value);
    }

    public bool Has(string key) => map.Has(key);

    /// <summary>The entry as it stands, which must be there.</summary>
    public SaveValue this[string key] => map[key];

    /// <summary>The entry as it stands; nil when there is none.</summary>
    public SaveValue Find(string key) => map.Get(key);

    public T Read<T>(string key, T fallback = default!) =>
        map.TryGet(key, out var value) || map.TryGet(DatePrefix + key, out value) ? Convert<T>(value) ?? fallback : fallback;

    /// <summary>For what is not worth the whole save: a fault is reported, and what was done before it stays.</summary>
    public static void Guard(string failure, Action work)
    {
        try
        {
            work();
        }
        catch (Exception fault)
        {
            ExceptionHook.Report(failure + fault, fault);
        }
    }

    static bool IsNaN<T>(T value) =>
        typeof(T) == typeof(double) && double.IsNaN(Unsafe.As<T, double>(ref value))
        || typeof(T) == typeof(float) && float.IsNaN(Unsafe.As<T, float>(ref value))
        || typeof(T) == typeof(ProtectedDouble) && double.IsNaN(Unsafe.As<T, ProtectedDouble>(ref value).Get());

    static T? Convert<T>(SaveValue value) => (T?)(default(T) switch
    {
        bool => value.AsBool(),
        int => value.AsInt(),
        long => value.AsLong(),
        float => value.AsFloat(),
        double => value.AsDouble(),
        DateTime => value.AsDate(),
        ProtectedInt => (ProtectedInt)value.AsInt(),
        ProtectedLong => (ProtectedLong)value.AsLong(),
        ProtectedDouble => (ProtectedDouble)value.AsDouble(),
        Enum when Enum.IsDefined(typeof(T), value.AsInt()) => Enum.ToObject(typeof(T), value.AsInt()),
        Enum => throw new InvalidDataException($"{value.AsInt()} is not a valid {typeof(T).Name}."),
        _ => (object?)value.AsString(),
    });
}
