using System.Globalization;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;

namespace Kestrune;

public static class KSUtils
{
    /// <inheritdoc cref="LiveVariable.Read"/>
    public static T GetValue<T>(LiveVariable? source, string key, T defaultValue) =>
        source == null ? defaultValue : source.Read(key, defaultValue);

    /// <summary>
    /// Returns the entry as the given type, and throws if its value cannot be converted. Converting numbers and booleans allocates nothing.
    /// </summary>
    public static T GetValue<T>(Dictionary<string, object?>? source, string key, T defaultValue)
    {
        if (source == null || !source.TryGetValue(key, out var value)) return defaultValue;
        if (value is T same) return same;
        var culture = CultureInfo.InvariantCulture;
        if (value is IConvertible other)
        {
            if (typeof(T) == typeof(double)) return Unsafe.BitCast<double, T>(other.ToDouble(culture));
            if (typeof(T) == typeof(float)) return Unsafe.BitCast<float, T>(other.ToSingle(culture));
            if (typeof(T) == typeof(int)) return Unsafe.BitCast<int, T>(other.ToInt32(culture));
            if (typeof(T) == typeof(bool)) return Unsafe.BitCast<bool, T>(other.ToBoolean(culture));
        }
        return (T)Convert.ChangeType(value, typeof(T), culture)!;
    }

    public static string ToLowerString(Enum source) => source.ToString().ToLowerInvariant();

    /// <summary>Returns an empty string if the entry is missing or null.</summary>
    public static string TryGetString(IReadOnlyDictionary<string, object?> dict, string key) =>
        dict.GetValueOrDefault(key)?.ToString() ?? "";

    public static string ToMD5Hash(string source, string? salt = null) =>
        Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(source + salt)));

    public static string IosBytePushTokenToString(byte[]? byteToken) => Convert.ToHexString(byteToken ?? []);

    public static Fields Copy(IReadOnlyDictionary<string, object?>? source) => source == null ? [] : new(source);

    /// <summary>If several dictionaries have the same key, the first one wins.</summary>
    public static Fields Merge(IReadOnlyDictionary<string, object?>? source, params IReadOnlyDictionary<string, object?>?[] dictionaries)
    {
        var merged = Copy(source);
        foreach (var (key, value) in dictionaries.SelectMany(Copy)) merged.TryAdd(key, value);
        return merged;
    }

    public static Fields ToGeneric<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? source) where TKey : notnull =>
        source?.ToDictionary(entry => $"{entry.Key}", entry => (object?)entry.Value) ?? [];

    public static Dictionary<string, string?> ToStringVals<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? source) where TKey : notnull =>
        source?.ToDictionary(entry => $"{entry.Key}", entry => entry.Value?.ToString()) ?? [];

    /// <summary>32 hexadecimal digits in lower case.</summary>
    internal static string NewId() => Guid.NewGuid().ToString("N");

    /// <summary>Turns alternating keys and values into pairs. Keys become lower case; null and empty values are left out.</summary>
    internal static List<(string Key, object Value)> Attributes(params ReadOnlySpan<object?> attributes)
    {
        if (attributes.Length % 2 != 0)
            throw new ArgumentException("event attributes must contain an even number of parameters (key/val pairs)");
        List<(string, object)> pairs = [];
        for (var i = 0; i < attributes.Length; i += 2)
            if (attributes[i + 1] is { } value and not "") pairs.Add((((string)attributes[i]!).ToLowerInvariant(), value));
        return pairs;
    }
}
