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

    public override DateTimeOffset GetUtcNow() => new(UtcNow.Ticks, TimeSpan.Zero);
    public override long GetTimestamp() => UtcNow.Ticks;
    public void Advance(TimeSpan span) => UtcNow += span;
}
