namespace Kestrune;

/// <summary>Show methods return false if there is nothing to show. True means that the advert is coming, not that it was seen.</summary>
public interface IKSAdController
{
    bool RewardedAdReady { get; }
    bool InterstitialAdReady { get; }
    bool IsOfferwallAvailable { get; }

    /// <param name="economyChange">The player's reward for watching, to be recorded in analytics.</param>
    bool ShowRewardedVideoAd(string? placementName, EconomyChange? economyChange);
    void LoadInterstitialAd();
    bool ShowInterstitialAd(string? placementName, EconomyChange? economyChange);
    void GetOfferwallCredits();
    bool ShowOfferwall(string? placementName);
    void ValidateIntegration();
}
