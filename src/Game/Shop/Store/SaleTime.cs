namespace Vorniks;

static class SaleTime
{
    /// <summary>
    /// Returns how much time is left of a sale; zero if the start is default. The start is a local time, but a change to or from daylight
    /// saving time does not change the length of the sale. If the start is in the future because the clock was set back, it is moved to
    /// now, so that the sale runs for its full length and no longer.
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
