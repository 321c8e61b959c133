namespace Vorniks;

static class SaleTime
{
    /// <summary>
    /// What is left of a sale that began at a time of the player's clock; zero for the empty date. Summer time adds and takes no hour,
    /// and a clock that is put back neither hides the sale nor shows more than its full length.
    /// </summary>
    public static TimeSpan Left(DateTime start, TimeSpan duration) => start == default
        ? TimeSpan.Zero
        : TimeSpan.FromTicks(Math.Clamp((duration - (Clock.UtcNow - Clock.ToUtc(start))).Ticks, 0, Math.Max(0, duration.Ticks)));
}
