namespace Vorniks;

// Converts dates to the numbers that a saved game contains, and back.
partial class GameStateManager
{
    const long LocalMark = long.MinValue, UtcMark = 1L << 62, TicksMask = UtcMark - 1;

    /// <summary>
    /// The same format as <see cref="DateTime.ToBinary"/>, but with the time zone of the game's clock. Dates are accurate to 0.1 ms.
    /// </summary>
    public static double ConvertDateToNumber(DateTime date) => date.Kind switch
    {
        DateTimeKind.Local => LocalMark | WithinCalendar(date.Ticks - Clock.Zone.GetUtcOffset(new DateTime(date.Ticks)).Ticks),
        DateTimeKind.Utc => UtcMark | date.Ticks,
        _ => date.Ticks,
    };

    public static DateTime ConvertNumberToDate(double number)
    {
        var bits = (long)number;
        // As a double, DateTime.MaxValue is rounded up to just beyond the calendar.
        var utc = new DateTime(WithinCalendar(bits & TicksMask), DateTimeKind.Utc);
        if (bits < 0) return new(WithinCalendar(utc.Ticks + Clock.Zone.GetUtcOffset(utc).Ticks), DateTimeKind.Local);
        return bits >= UtcMark ? utc : new(utc.Ticks);
    }

    static long WithinCalendar(long ticks) => Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks);
}
