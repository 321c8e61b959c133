namespace Vorniks;

static class SaleTime
{
    /// <summary>
    /// What is left of a sale that began at a time of the player's clock; zero for the empty date. Summer time adds and takes no hour.
    /// A beginning that lies ahead, because the clock was put back, is moved to now: the sale runs its full length, and no longer.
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
