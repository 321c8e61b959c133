namespace Vorniks.Engine;

/// <summary>
/// Waits that are kept as a date. A clock that was ahead and is put right leaves such dates far in the future: asking here moves
/// them, so that no wait is longer than its full length. A date of the kind UTC is measured in UTC, any other on the player's wall.
/// </summary>
public static class WallTimer
{
    /// <summary>What is left until <paramref name="end"/>; zero or less when it has come.</summary>
    public static TimeSpan Left(ref DateTime end, TimeSpan fullLength)
    {
        var now = NowLike(end);
        if (end - now > fullLength) end = now + fullLength;
        return end - now;
    }

    /// <summary>For a wait that ends at the next midnight, or sooner.</summary>
    public static TimeSpan LeftToday(ref DateTime end)
    {
        var now = NowLike(end);
        return Left(ref end, now.Date.AddDays(1) - now);
    }

    /// <summary>What has passed since <paramref name="start"/>; never less than zero.</summary>
    public static TimeSpan Since(ref DateTime start) => -Left(ref start, TimeSpan.Zero);

    static DateTime NowLike(DateTime date) => date.Kind == DateTimeKind.Utc ? Clock.UtcNow : Clock.Now;
}
