namespace Vorniks;

// How the sections write and read their keys.
partial class GameStateManager
{
    internal const string DatePrefix = "date_object_";
    const long LocalMark = long.MinValue, UtcMark = 1L << 62, TicksMask = UtcMark - 1;

    /// <summary>What is being written or was read last; null until then.</summary>
    internal SaveMap? gameData;

    /// <summary>Takes what <see cref="SaveValue.From"/> takes. A date is stored under a longer key, where the plain one finds it.</summary>
    public void SaveObject(object? obj, string key) => (gameData ??= []).Add(obj is DateTime ? DatePrefix + key : key, obj);

    public SaveValue LoadObject(string key, object? defaultValue = null) => LoadObjectFromData(gameData, key, defaultValue);

    public static SaveValue LoadObjectFromData(SaveMap? data, string key, object? defaultValue) =>
        data != null && (data.TryGet(key, out var value) || data.TryGet(DatePrefix + key, out value)) ? value : SaveValue.From(defaultValue);

    /// <summary>The form of <see cref="DateTime.ToBinary"/>, but in the zone of the game's clock. It keeps a date to 0.1 ms.</summary>
    public static double ConvertDateToNumber(DateTime date) => date.Kind switch
    {
        DateTimeKind.Local => LocalMark | WithinCalendar(date.Ticks - Clock.Zone.GetUtcOffset(new DateTime(date.Ticks)).Ticks),
        DateTimeKind.Utc => UtcMark | date.Ticks,
        _ => date.Ticks,
    };

    public static DateTime ConvertNumberToDate(double number)
    {
        var bits = (long)number;
        // The last date of all is rounded up by the float, to just beyond the calendar.
        var utc = new DateTime(WithinCalendar(bits & TicksMask), DateTimeKind.Utc);
        if (bits < 0) return new(WithinCalendar(utc.Ticks + Clock.Zone.GetUtcOffset(utc).Ticks), DateTimeKind.Local);
        return bits >= UtcMark ? utc : new(utc.Ticks);
    }

    static long WithinCalendar(long ticks) => Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks);
}
