namespace Vorniks.Engine;

/// <summary>A clock that moves only when it is told to. Its wall shows UTC, unless it is given a zone.</summary>
public sealed class ManualClock(DateTime utc) : TimeProvider
{
    /// <summary>A Monday noon.</summary>
    public ManualClock() : this(new DateTime(2027, 3, 1, 12, 0, 0, DateTimeKind.Utc)) { }

    public DateTime UtcNow { get; set; } = utc;
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>How far its hands were put forward.</summary>
    TimeSpan put;

    public override DateTimeOffset GetUtcNow() => new(UtcNow.Ticks, TimeSpan.Zero);
    public override long GetTimestamp() => (UtcNow - put).Ticks;
    public void Advance(TimeSpan span) => UtcNow += span;

    /// <summary>Somebody changes the time. The uptime goes on evenly.</summary>
    public void Put(TimeSpan forward) => (UtcNow, put) = (UtcNow + forward, put + forward);
}
