namespace Vorniks.Backend;

/// <summary>Counts calls within time windows. The counts are kept in memory, so a restart clears them.</summary>
sealed class RateLimits
{
    const int SweepSeconds = 600;

    readonly Dictionary<string, (long Start, int Seconds, int Count)> windows = [];
    long sweptAt;

    /// <summary>Counts a call, or returns false if its key has reached the limit.</summary>
    public bool Take(string key, int most, int perSeconds, long now)
    {
        if (Math.Abs(now - sweptAt) > SweepSeconds) Sweep(now);
        if (!windows.TryGetValue(key, out var window) || IsOver(window, now)) window = (now, perSeconds, 0);
        if (window.Count >= most) return false;
        windows[key] = window with { Count = window.Count + 1 };
        return true;
    }

    static bool IsOver((long Start, int Seconds, int Count) window, long now) => now < window.Start || now >= window.Start + window.Seconds;

    void Sweep(long now)
    {
        sweptAt = now;
        foreach (var (key, window) in windows)
            if (IsOver(window, now)) windows.Remove(key);
    }
}
