using System.Globalization;

namespace Vorniks.Backend;

/// <summary>Writes times in the two formats that the game reads. Both are in UTC, and take seconds since 1970.</summary>
public static class Dates
{
    /// <summary>"Mon, 01 Mar 2027 12:00:00 GMT"</summary>
    public static string Http(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).ToString("R", CultureInfo.InvariantCulture);

    /// <summary>"2027_03_01_12_00_00"</summary>
    public static string Stamp(long seconds) =>
        DateTimeOffset.FromUnixTimeSeconds(seconds).ToString("yyyy_MM_dd_HH_mm_ss", CultureInfo.InvariantCulture);
}
