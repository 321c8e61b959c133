namespace Vorniks.Engine;

/// <summary>A clock that only moves when told to. It runs on New York time, so that tests notice if UTC is taken for local time.</summary>
public sealed class ManualClock(DateTime utc) : TimeProvider
{
    TimeSpan uptime;

    /// <summary>Starts on a Monday, at seven in the morning in New York.</summary>
    public ManualClock() : this(new DateTime(2027, 3, 1, 12, 0, 0, DateTimeKind.Utc)) { }

    /// <summary>Setting it changes only the date, not the uptime: as if the clock was changed, or the computer has slept.</summary>
    public DateTime UtcNow { get; set; } = utc;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.FindSystemTimeZoneById("America/New_York");

    public override TimeZoneInfo LocalTimeZone => Zone;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => new(UtcNow.Ticks, TimeSpan.Zero);
    public override long GetTimestamp() => uptime.Ticks;

    /// <summary>Lets time pass, for the date as well as the uptime.</summary>
    public void Advance(TimeSpan span)
    {
        UtcNow += span;
        uptime += span;
    }
}
