using System.Collections;

namespace Vorniks;

/// <summary>
/// One value of a saved game. Reading it as the wrong type throws an <see cref="InvalidDataException"/>. Nil can be read as a null string,
/// an empty list or an empty map.
/// </summary>
public readonly struct SaveValue
{
    internal SaveValue(object? plain) => Plain = plain;

    public bool IsNil => Plain == null;
    public bool IsInteger => Plain is long;
    public bool IsNumber => Plain is long or double or float;
    public bool IsString => Plain is string;
    public bool IsList => Plain is SaveValue[];
    public bool IsMap => Plain is SaveMap;

    /// <summary>Null, bool, long, float, double, string, an array of values, or a map.</summary>
    internal object? Plain { get; }

    /// <summary>The value of a key, if this value is a map. The key must exist.</summary>
    public SaveValue this[object key] => AsMap()[key];

    /// <summary>Lists and dictionaries are copied with everything in them; a date becomes a number.</summary>
    public static SaveValue From(object? value) => new(value switch
    {
        null or bool or long or float or double or string or SaveMap => value,
        int number => (long)number,
        SaveValue saved => saved.Plain,
        ProtectedInt number => (long)(int)number,
        ProtectedLong number => (long)number,
        ProtectedDouble number => (double)number,
        DateTime date => GameStateManager.ConvertDateToNumber(date),
        Enum or byte or short or uint => Convert.ToInt64(value),
        IDictionary dictionary => new SaveMap(dictionary),
        IEnumerable items => Array.ConvertAll(items.Cast<object?>().ToArray(), From),
        _ => throw new ArgumentException($"A {value.GetType().Name} cannot be saved.", nameof(value)),
    });

    public bool AsBool() => Plain is bool value ? value : throw IsNot("a boolean");
    public int AsInt() => Plain is long value and >= int.MinValue and <= int.MaxValue ? (int)value : throw IsNot("a 32-bit integer");
    public long AsLong() => Plain is long value ? value : throw IsNot("an integer");
    public float AsFloat() => (float)AsDouble();
    public string? AsString() => Plain is null or string ? (string?)Plain : throw IsNot("a text");
    public DateTime AsDate() => GameStateManager.ConvertNumberToDate(AsDouble());
    public IReadOnlyList<SaveValue> AsList() => IsNil ? [] : Plain as SaveValue[] ?? throw IsNot("a list");
    public SaveMap AsMap() => IsNil ? [] : Plain as SaveMap ?? throw IsNot("a map");

    public double AsDouble() => Plain switch
    {
        double value and not double.NaN => value,
        float value and not float.NaN => value,
        long value => value,
        _ => throw IsNot("a number"),
    };

    public T AsEnum<T>() where T : struct, Enum =>
        (T)Enum.ToObject(typeof(T), AsInt()) is var value && Enum.IsDefined(value) ? value : throw IsNot($"a {typeof(T).Name}");

    // The message names only the type, because it is logged, and the value may be a secret of the player.
    InvalidDataException IsNot(string wanted) => new($"The saved {Plain?.GetType().Name ?? "nil"} is not {wanted}.");
}
