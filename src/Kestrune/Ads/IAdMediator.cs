namespace Kestrune;

/// <summary>The service that finds and shows adverts. If a placement is null, the service uses its default one.</summary>
public interface IAdMediator
{
    bool IsRewardedVideoAvailable { get; }
    bool IsInterstitialReady { get; }
    bool IsOfferwallAvailable { get; }

    void SetUserId(string userId);
    void SetConsent(bool hasConsent);

    /// <summary>Called once.</summary>
    void Start(string appKey, AdEvents events);
    void TrackNetworkState(bool tracks);
    void ValidateIntegration();
    void SetPaused(bool paused);

    void ShowRewardedVideo(string? placementName);
    void LoadInterstitial();
    void ShowInterstitial(string? placementName);
    void ShowOfferwall(string? placementName);
    void GetOfferwallCredits();
}
