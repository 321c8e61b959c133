namespace Vorniks;

/// <summary>The game's only access to rewarded videos. After a video, the scene passes the reward to the screen that is open.</summary>
public sealed class AdManager : Manager<AdManager>
{
    const float AdFetchInterval = 20;

    readonly IAds ads = new KSIronSourceAds();
    float currentTimer = AdFetchInterval;

    public AdManager() => ads.Initialize();

    public bool IsAdAvailable => ads.IsAdAvailable;
    public bool IsAdPlaying => ads.IsAdPlaying;
    public string? LastPlacement { get; private set; }

    public void InitializeAdFinishedCallback(Action callback) => ads.OnAdReward = callback;

    /// <param name="location">The name of the placement, such as "alien".</param>
    public void ShowAd(BonusObject bonusObject, string location) => ads.ShowAd(bonusObject, LastPlacement = location);

    /// <summary>If there is no video to show, this tells the player so and returns true.</summary>
    public bool RefusesWithoutAd()
    {
        if (IsAdAvailable) return false;
        Scene.confirmationWindow.ShowWithTitle("", Locale.GetString("NO_ADS_MESSAGE"), infoOnly: true);
        return true;
    }

    public void Update(float deltaTime)
    {
        currentTimer -= deltaTime;
        if (currentTimer > 0) return;
        currentTimer = AdFetchInterval;
        if (!IsAdAvailable) ads.RequestAd();
    }

    protected override void OnDropped() => ads.Clear();
}
