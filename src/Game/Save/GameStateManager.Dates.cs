namespace Vorniks;

// How a date stands in a saved game.
partial class GameStateManager
{
    const long LocalMark = long.MinValue, UtcMark = 1L << 62, TicksMask = UtcMark - 1;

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
