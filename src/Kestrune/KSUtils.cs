using System.Globalization;
using System.Runtime.CompilerServices;

namespace Kestrune;

public static class KSUtils
{
    /// <inheritdoc cref="LiveVariable.Read"/>
    public static T GetValue<T>(LiveVariable? source, string key, T defaultValue) =>
        source == null ? defaultValue : source.Read(key, defaultValue);

    /// <summary>The entry as the type asked for; a value that cannot be converted throws. Numbers and truths make no garbage.</summary>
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
}
