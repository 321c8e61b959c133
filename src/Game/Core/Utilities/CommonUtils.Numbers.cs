using static System.Globalization.CultureInfo;

namespace Vorniks;

partial class CommonUtils
{
    const int LongestText = 32;

    // There is deliberately no "ww".
    static readonly string[] numberSuffixes =
    [
        "K", "M", "B", "T", "aa", "bb", "cc", "dd", "ee", "ff", "gg", "hh", "ii", "jj", "kk", "ll", "mm", "nn", "oo", "pp", "qq", "rr",
        "ss", "tt", "uu", "vv", "xx", "yy", "zz",
    ];

    // Written out, because repeated multiplication would add up rounding errors.
    static ReadOnlySpan<double> PowersOfThousand =>
    [
        1e3, 1e6, 1e9, 1e12, 1e15, 1e18, 1e21, 1e24, 1e27, 1e30, 1e33, 1e36, 1e39, 1e42, 1e45,
        1e48, 1e51, 1e54, 1e57, 1e60, 1e63, 1e66, 1e69, 1e72, 1e75, 1e78, 1e81, 1e84, 1e87, 1e90,
    ];

    /// <summary>Returns an amount as the player reads it: 12.3, 1.50M, 4.00aa.</summary>
    /// <param name="roundSmallNumbers">True to drop the decimals of numbers from 1 to 1000.</param>
    public static string FormatNumber(double number, bool roundSmallNumbers)
    {
        Span<char> text = stackalloc char[LongestText];
        return new string(text[..FormatNumber(number, roundSmallNumbers, text)]);
    }

    /// <summary>Writes an amount as the player reads it, without allocating memory.</summary>
    /// <returns>The number of characters written.</returns>
    public static int FormatNumber(double number, bool roundSmallNumbers, Span<char> into)
    {
        var size = Math.Abs(number);
        if (size < 1000)
        {
            var length = roundSmallNumbers && size >= 1
                ? Write(Math.Truncate(number), "F0", into)
                : Write(number, !roundSmallNumbers && size < 0.01f ? "0.###" : "0.##", into);
            return into[..length] is "-0" ? Write(0, "F0", into) : length;
        }
        for (var i = 0; i < numberSuffixes.Length; i++)
        {
            if (!(size < PowersOfThousand[i + 1])) continue;
            // "F2" is inconsistent with halves: it would round 1125 down and 1375 up.
            var digits = Write(number / PowersOfThousand[i], "0.00", into);
            numberSuffixes[i].CopyTo(into[digits..]);
            return digits + numberSuffixes[i].Length;
        }
        return Write(number, "E2", into);
    }

    /// <summary>Returns a string such as 26:03:04.</summary>
    public static string StringFromTimeInterval(TimeSpan interval) => IntervalText(interval, withDays: false);

    /// <summary>Returns a string such as 01 DAYS 02:03:04.</summary>
    public static string StringFromTimeIntervalWithDays(TimeSpan interval) => IntervalText(interval, withDays: true);

    /// <summary>Writes a countdown without allocating memory.</summary>
    /// <returns>The number of characters written.</returns>
    public static int FormatTimeInterval(TimeSpan interval, bool withDays, Span<char> into)
    {
        var sign = interval.Ticks < 0 ? "-" : "";
        var (days, hours) = (Math.Abs(interval.Days), Math.Abs(interval.Hours));
        var (minutes, seconds) = (Math.Abs(interval.Minutes), Math.Abs(interval.Seconds));
        var fits = withDays && days != 0
            ? into.TryWrite($"{sign}{days:D2} DAYS {hours:D2}:{minutes:D2}:{seconds:D2}", out var length)
            : into.TryWrite($"{sign}{days * 24 + hours:D2}:{minutes:D2}:{seconds:D2}", out length);
        return fits ? length : 0;
    }

    static string IntervalText(TimeSpan interval, bool withDays)
    {
        Span<char> text = stackalloc char[LongestText];
        return new string(text[..FormatTimeInterval(interval, withDays, text)]);
    }

    static int Write(double number, string format, Span<char> into) =>
        number.TryFormat(into, out var length, format, InvariantCulture) ? length : 0;
}
