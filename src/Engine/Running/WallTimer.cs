namespace Vorniks.Engine;

/// <summary>
/// Reads countdowns that are stored as an end date. If the clock was ahead when the date was stored, and has been corrected since, the date
/// is too far in the future. These methods then correct the date, so that no wait exceeds its full length. UTC dates are compared with UTC,
/// all others with local time.
/// </summary>
public static class WallTimer
{
    /// <summary>The time left until <paramref name="end"/>; zero or less once it is over.</summary>
    public static TimeSpan Left(ref DateTime end, TimeSpan fullLength)
    {
        var now = NowLike(end);
        if (end - now > fullLength) end = now + fullLength;
        return end - now;
    }

    /// <summary>The time left of a wait that ends at the next midnight at the latest.</summary>
    public static TimeSpan LeftToday(ref DateTime end)
    {
        var now = NowLike(end);
        return Left(ref end, now.Date.AddDays(1) - now);
    }

    /// <summary>The time that has passed since <paramref name="start"/>; never less than zero.</summary>
    public static TimeSpan Since(ref DateTime start) => -Left(ref start, TimeSpan.Zero);

    static DateTime NowLike(DateTime date) => date.Kind == DateTimeKind.Utc ? Clock.UtcNow : Clock.Now;
}
