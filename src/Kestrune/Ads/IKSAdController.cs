namespace Kestrune;

/// <summary>Each way to show answers false when there is nothing to show. True says that it is on its way, not that it was seen.</summary>
public interface IKSAdController
{
    bool RewardedAdReady { get; }
    bool InterstitialAdReady { get; }
    bool IsOfferwallAvailable { get; }

    /// <param name="economyChange">What the player gets for it, for the record.</param>
    bool ShowRewardedVideoAd(string? placementName, EconomyChange? economyChange);
    void LoadInterstitialAd();
    bool ShowInterstitialAd(string? placementName, EconomyChange? economyChange);
    void GetOfferwallCredits();
    bool ShowOfferwall(string? placementName);
    void ValidateIntegration();
}
