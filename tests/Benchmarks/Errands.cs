using Kestrune;

namespace Vorniks.Benchmarks;

/// <summary>
/// Notices the rare things in a battle that cannot be done without allocating: requests to a server, and handing out a prize.
/// </summary>
sealed class Errands : INetworkTime, ICloudFiles
{
    readonly INetworkTime time = Shared.Get<INetworkTime>();
    readonly ICloudFiles files = Shared.Get<ICloudFiles>();
    AlienChest? chest;
    long lastFrame, askedAt;
    int unsentRecords;

    public Errands()
    {
        Shared.Set<INetworkTime>(this);
        Shared.Set<ICloudFiles>(this);
        World.Current.Moving += _ => NoticeRequests();
        NotificationCenter.AddObserver(_ => lastFrame = Time.Frame, "objectUpgraded");
        NotificationCenter.AddObserver(_ => lastFrame = Time.Frame, "newUpgradesAvailable");
    }

    /// <summary>
    /// Call once a frame. True if there was an errand since the previous call, or in the same step as that call, because its answer is
    /// handled one step later.
    /// </summary>
    public bool Ran()
    {
        if (chest != Scene.alienChest) (chest, lastFrame) = (Scene.alienChest, Time.Frame);
        var ran = lastFrame >= askedAt;
        askedAt = Time.Frame;
        return ran;
    }

    public Task<string?> FetchDate() => Noticed(time.FetchDate());
    public Task<DateTime> GetUpdateTime(string address) => Noticed(files.GetUpdateTime(address));
    public Task<string> GetDownloadUrl(string address) => Noticed(files.GetDownloadUrl(address));
    public Task<byte[]> GetBytes(string address, long maxBytes) => Noticed(files.GetBytes(address, maxBytes));

    // Runs in every step, because a late frame takes several. An upload begins when its records are taken to be packed.
    void NoticeRequests()
    {
        var before = unsentRecords;
        unsentRecords = Shared.Find<KestruneSDK>()?.EventService.GetReadyEventsLeft() ?? 0;
        if (unsentRecords < before || Shared.Find<OpenRequests>() is { Count: > 0 }) lastFrame = Time.Frame;
    }

    T Noticed<T>(T question)
    {
        lastFrame = Time.Frame;
        return question;
    }
}
