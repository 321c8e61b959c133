/*
 * Passes the SDK's video events on to the game: opening and closing switch the sound and
 * isAdPlaying, and a reward calls OnAdReward. Initialize must run before ShowAd, or none of these
 * events arrive.
 */
namespace Vorniks;

/// <summary>Rewarded videos from the publisher's SDK. The game is muted while a video plays.</summary>
public sealed class KSIronSourceAds : IAds
{
    /// <summary>
    /// Set by the SDK's events and not by ShowAd, so it is still false between the request and the
    /// opening of the video.
    /// </summary>
    bool isAdPlaying;

    public override bool IsAdAvailable => KestruneSDK.Instance.RewardedAdReady;
    public override bool IsAdPlaying => isAdPlaying;

    /// <summary>
    /// Call once before each Clear: a second subscription would invoke OnAdReward twice per video.
    /// </summary>
    public override void Initialize()
    {
        KestruneSDK.OnRewardedVideoAdOpened += OnOpened;
        KestruneSDK.OnRewardedVideoAdClosed += OnClosed;
        KestruneSDK.OnRewardedVideoAdRewarded += OnRewarded;
    }

    public override void Clear()
    {
        KestruneSDK.OnRewardedVideoAdOpened -= OnOpened;
        KestruneSDK.OnRewardedVideoAdClosed -= OnClosed;
        KestruneSDK.OnRewardedVideoAdRewarded -= OnRewarded;
    }

    public override void ShowAd(BonusObject bonusObject, string location)
    {
        if (IsAdAvailable && !isAdPlaying)
            KestruneSDK.Instance.ShowRewardedVideoAd("", Analytics.PrepareRewardsForAdView(bonusObject));
    }

    public override void RequestAd() => Log.Info("No video needs to be requested: the mediator loads them by itself.");

    void OnOpened()
    {
        Sound.Mute();
        isAdPlaying = true;
    }

    void OnClosed()
    {
        Sound.PlayMusic();
        isAdPlaying = false;
    }

    void OnRewarded(AdsPlacement placement)
    {
        OnAdReward?.Invoke();
        Log.Info($"A video has paid out: {placement}");
    }
}
