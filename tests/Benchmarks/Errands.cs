namespace Vorniks.Benchmarks;

/// <summary>Notices what a battle does seldom and cannot do without garbage: asking a server, and handing out a prize.</summary>
sealed class Errands : INetworkTime, ICloudFiles
{
    readonly INetworkTime time = Shared.Get<INetworkTime>();
    readonly ICloudFiles files = Shared.Get<ICloudFiles>();
    AlienChest? chest;
    long lastFrame;

    public Errands()
    {
        Shared.Set<INetworkTime>(this);
        Shared.Set<ICloudFiles>(this);
        NotificationCenter.AddObserver(_ => lastFrame = Time.Frame, "objectUpgraded");
        NotificationCenter.AddObserver(_ => lastFrame = Time.Frame, "newUpgradesAvailable");
    }

    /// <summary>Ask once a frame. An answer is taken in the step after its question.</summary>
    public bool Ran()
    {
        if (Shared.Find<OpenRequests>() is { Count: > 0 }) lastFrame = Time.Frame;
        if (chest != GameplayScene.Instance.alienChest) (chest, lastFrame) = (GameplayScene.Instance.alienChest, Time.Frame);
        return Time.Frame <= lastFrame + 1;
    }

    public Task<string?> FetchDate() => Noticed(time.FetchDate());
    public Task<DateTime> GetUpdateTime(string address) => Noticed(files.GetUpdateTime(address));
    public Task<string> GetDownloadUrl(string address) => Noticed(files.GetDownloadUrl(address));
    public Task<byte[]> GetBytes(string address, long maxBytes) => Noticed(files.GetBytes(address, maxBytes));

    T Noticed<T>(T question)
    {
        lastFrame = Time.Frame;
        return question;
    }
}
