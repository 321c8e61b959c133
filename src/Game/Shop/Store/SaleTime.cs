namespace Vorniks;

static class SaleTime
{
    /// <summary>
    /// The time left of a sale that began at a local time; zero if the start is default. Daylight saving time does not change its length.
    /// If the start is in the future because the clock was set back, it is moved to now, so that the sale runs for its full length and no
    /// longer.
    /// </summary>
    public static TimeSpan Left(ref DateTime start, TimeSpan duration)
    {
        if (start == default) return TimeSpan.Zero;
        var passed = Clock.UtcNow - Clock.ToUtc(start);
        if (passed >= TimeSpan.Zero) return passed < duration ? duration - passed : TimeSpan.Zero;
        if (Network.IsClockTrusted) start = Clock.Now;
        return duration;
    }
}
