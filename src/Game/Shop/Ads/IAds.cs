namespace Vorniks;

/// <summary>A source of rewarded videos.</summary>
public abstract class IAds
{
    /// <summary>Called when a video has been watched to its end.</summary>
    public Action? OnAdReward { get; set; }

    public abstract bool IsAdAvailable { get; }
    public abstract bool IsAdPlaying { get; }

    public abstract void Initialize();
    public abstract void Clear();

    /// <summary>Does nothing if no video is available.</summary>
    public abstract void ShowAd(BonusObject bonusObject, string location);

    public abstract void RequestAd();
}
