using System.Globalization;

namespace Kestrune;

/// <summary>Knows how far the publisher's clock is ahead of the device's. All times are milliseconds since 1970, in UTC.</summary>
public sealed class KSTimeKeeper : Component
{
    public const string TimeDiffKey = "time_diff";

    const float RetryInterval = 2;

    // In milliseconds. If the difference between the two clocks changes by less, it is not stored: that may only be due to network delay,
    // and every answer of the publisher would cause a write to the disk.
    const double LeastChangeKept = 1000;

    public static IOnce ServerTimeReady => State.Ready;

    /// <summary>How far the server's clock is ahead. NaN until known, like <see cref="Server"/> and <see cref="LocalToServer"/>.</summary>
    public static double Diff => State.Diff;

    public static double Local => MillisecondsOf(Clock.UtcNow);
    public static long LocalInt64 => (long)Math.Round(Local);
    public static long ServerInt64 => (long)Math.Round(Server);

    /// <summary>Setting NaN forgets the server's time. Handlers that were waiting for it are then never called.</summary>
    public static double Server
    {
        get => Local + Diff;
        set
        {
            if (double.IsNaN(value))
            {
                Preferences.Delete(TimeDiffKey);
                Shared.Set(new Sync());
                return;
            }
            State.Diff = value - Local;
            if (!(Math.Abs(Diff - StoredDiff()) < LeastChangeKept))
                Preferences.SetText(TimeDiffKey, Diff.ToString("G15", CultureInfo.InvariantCulture));
            State.Ready.Complete(null);
        }
    }

    static Sync State => Shared.Made<Sync>();

    public static double MillisecondsOf(DateTime utc) => (utc - DateTime.UnixEpoch).TotalMilliseconds;
    public static double LocalToServer(double localTime) => localTime + Diff;

    /// <summary>Returns the local time unchanged until the server's time is known.</summary>
    public static long LocalToServerInt64(long localTime) => double.IsNaN(Diff) ? localTime : (long)Math.Round(localTime + Diff);

    /// <param name="serverTime">Ignored if it is not a number.</param>
    public static void UpdateTimeDiff(string? serverTime)
    {
        if (Number(serverTime) is var time && !double.IsNaN(time)) Server = time;
    }

    public static void ResetSync()
    {
        Server = double.NaN;
        Shared.Find<KSTimeKeeper>()?.StartRoutine(GetServerTime());
    }

    protected override void OnCreated() => Shared.Set(this);
    protected override void OnStarted() => StartRoutine(GetServerTime());

    static IEnumerator<Wait> GetServerTime()
    {
        while (World.Current.IsLoading) yield return Wait.NextFrame;
        while (!Device.IsReachable) yield return Wait.Seconds(RetryInterval);
        yield return Wait.For(ApiRequestDEPRECATED.Get(KestruneSDKConfig.Current.TimeHost + "/", UpdateTimeDiff,
            (error, _) => KSLogger.LogWarning("KSTimeKeeper was unable to retrieve UTC time: " + error)));
    }

    static double StoredDiff() => Number(Preferences.GetText(TimeDiffKey));

    static double Number(string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var read) && double.IsFinite(read) ? read : double.NaN;

    /// <summary>Starts with the difference that the last launch stored.</summary>
    sealed class Sync
    {
        public Sync()
        {
            if (!double.IsNaN(Diff)) Ready.Complete(null);
        }

        public Once Ready { get; } = new();
        public double Diff { get; set; } = StoredDiff();
    }
}
