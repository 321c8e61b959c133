using System.Globalization;

namespace Vorniks;

/// <summary>
/// Knows whether the game is online and whether the computer's clock can be trusted. Rewards for waiting need both, because a changed clock
/// is not reported while the game is offline.
/// </summary>
public sealed class NetworkWatcher : Component
{
    /// <summary>
    /// Posted when the network time has arrived after the start or a pause, for everything that had to wait for a trusted clock.
    /// </summary>
    public const string ClockChecked = "networkClockChecked";

    const float TestInterval = 120;
    const float MaxTamperAllowed = 180;
    const string DatePattern = "ddd, dd MMM yyyy HH:mm:ss 'GMT'";

    DateTime networkTime;
    TimeSpan fetchedAt;
    bool isTesting;
    bool owesClockCheck;
    bool wasReachable;
    bool wasTampered;
    float testAccum;

    public static NetworkWatcher Instance => Shared.Get<NetworkWatcher>();

    public bool hasInternet { get; set; }

    /// <summary>Must be true before the player gets anything for waiting.</summary>
    public bool IsClockTrusted => hasInternet && !IsClockOff;

    /// <summary>
    /// True if the clock seems to have been changed. Always false while the game is offline or paused. After a pause, it stays false until
    /// the network time has arrived: the computer may have slept, which looks like a changed clock.
    /// </summary>
    public bool IsTimeTampered() => hasInternet && !owesClockCheck && !World.Current.IsPaused && IsClockOff;

    bool IsClockOff => Math.Abs((Clock.UtcNow - networkTime - (Clock.Uptime - fetchedAt)).TotalSeconds) >= MaxTamperAllowed;

    public void SetInternetState(bool newState)
    {
        if (newState == hasInternet) return;
        hasInternet = newState;
        NotificationCenter.PostNotification("internetStatusChanged", this);
    }

    public IEnumerator<Wait> FetchNetworkTime()
    {
        isTesting = true;
        if (Device.IsReachable)
        {
            var date = Shared.Get<INetworkTime>().FetchDate();
            yield return Wait.For(date);
            SetInternetState(date.IsCompletedSuccessfully && TakeTime(date.Result));
        }
        else hasInternet = false;
        (isTesting, testAccum) = (false, 0);

        if (!hasInternet || !owesClockCheck) yield break;
        owesClockCheck = false;
        NotificationCenter.PostNotification(ClockChecked, this);
    }

    protected override void OnCreated()
    {
        Shared.Set(this);
        networkTime = Clock.UtcNow;
        fetchedAt = Clock.Uptime;
        wasReachable = Device.IsReachable;
        CheckClock();
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (!paused) CheckClock();
    }

    protected override void OnFrame(float seconds)
    {
        if (isTesting) return;
        PollNetworkState();
        testAccum += seconds;

        // Fetch the time again at once: the system may only have corrected a wrong clock.
        var isTampered = IsTimeTampered();
        if (isTampered && !wasTampered) testAccum = float.PositiveInfinity;
        wasTampered = isTampered;
        if (testAccum > TestInterval) StartRoutine(FetchNetworkTime());
    }

    void CheckClock()
    {
        owesClockCheck = true;
        StartRoutine(FetchNetworkTime());
    }

    void PollNetworkState()
    {
        if (Device.IsReachable == wasReachable) return;
        wasReachable = !wasReachable;
        if (wasReachable) testAccum = TestInterval;
        else hasInternet = false;
    }

    bool TakeTime(string? date)
    {
        Log.Info(date + " was response");
        try
        {
            networkTime = DateTime.ParseExact(date ?? "", DatePattern, CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
            fetchedAt = Clock.Uptime;
            return true;
        }
        catch (FormatException fault)
        {
            Log.Warning("Could not parse server time: " + fault.Message);
            return false;
        }
    }
}
