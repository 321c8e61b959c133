namespace Vorniks.Engine;

/// <summary>A clock that moves only when it is told to. Its wall hangs in New York, so that nothing takes UTC for the player's time.</summary>
public sealed class ManualClock(DateTime utc) : TimeProvider
{
    TimeSpan uptime;

    /// <summary>A Monday, at seven in the morning.</summary>
    public ManualClock() : this(new DateTime(2027, 3, 1, 12, 0, 0, DateTimeKind.Utc)) { }

    /// <summary>Setting it moves only the date: somebody changes the clock, or the computer sleeps while its uptime stands still.</summary>
    public DateTime UtcNow { get; set; } = utc;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.FindSystemTimeZoneById("America/New_York");

    public override TimeZoneInfo LocalTimeZone => Zone;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => new(UtcNow.Ticks, TimeSpan.Zero);
    public override long GetTimestamp() => uptime.Ticks;

    /// <summary>Time passes.</summary>
    public void Advance(TimeSpan span)
    {
        UtcNow += span;
        uptime += span;
    }
}
