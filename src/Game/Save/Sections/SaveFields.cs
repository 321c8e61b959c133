using System.Runtime.CompilerServices;

namespace Vorniks;

/// <summary>
/// A save map, or a record inside one, while it is being saved or loaded. A section names each key once, together with its field, and the
/// same line saves and loads it: <c>save.Keep("evolutionStage", ref game.evolutionStage, 1)</c>.
/// </summary>
/// <remarks>
/// Saving should allocate nothing, so a setter must get its object from a static member or its owner parameter: capturing a local variable
/// would create a closure for every save.
/// </remarks>
sealed partial class SaveFields
{
    const string DatePrefix = "date_object_";

    /// <summary>Empty while saving.</summary>
    readonly SaveMap map;

    readonly SaveWriter? writer;

    /// <summary>For saving. The instance can be reused.</summary>
    public SaveFields() => (map, writer) = ([], new());

    /// <summary>For loading.</summary>
    public SaveFields(SaveMap saved) => map = saved;

    public bool IsLoading => writer == null;
    public bool IsSaving => writer != null;

    Dictionary<(string, string), string> JoinedKeys => field ??= [];

    /// <summary>Joins the two parts of a key. The result is cached, so that saving does not create the string each time.</summary>
    public string Key(string start, string end) =>
        JoinedKeys.TryGetValue((start, end), out var key) ? key : JoinedKeys[(start, end)] = start + end;

    /// <inheritdoc cref="Key(string, string)"/>
    public string Key(string start, int number) => Key(start, number.ToString());

    /// <param name="fallback">The value to load if the save does not have this key.</param>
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

    /// <summary>For a key that every save has: if it is missing, the save is damaged, and loading throws.</summary>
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

    /// <summary>For dates that are saved with a prefix before their key. Loading finds them with and without it.</summary>
    public void KeepDateObject(string key, ref DateTime date) => Keep(IsLoading ? key : Key(DatePrefix, key), ref date);

    /// <summary>For values that are loaded in another way, or not at all. Does nothing while loading.</summary>
    public void Write<T>(string key, T value)
    {
        if (writer == null) return;
        if (IsNaN(value)) throw new InvalidDataException($"\"{key}\" is not a number.");
        writer.Add(key, value);
    }

    public bool Has(string key) => map.Has(key);

    /// <summary>The saved value, unconverted. The key must exist.</summary>
    public SaveValue this[string key] => map[key];

    /// <summary>The saved value, unconverted; nil if the key does not exist.</summary>
    public SaveValue Find(string key) => map.Get(key);

    public T Read<T>(string key, T fallback = default!) =>
        map.TryGet(key, out var value) || map.TryGet(DatePrefix + key, out value) ? Convert<T>(value) ?? fallback : fallback;

    /// <summary>
    /// Runs code whose failure must not stop the rest of the saving or loading. An exception is reported, and whatever was done before it
    /// stays.
    /// </summary>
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
