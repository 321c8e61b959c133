/*
 * Shows adverts through the mediator and reports what becomes of them to analytics. InitAds passes
 * on the user and the consent, hooks the recording handlers to Raw, and then starts the mediator
 * with it. Each show method checks availability and gives a step to ShowAdWithMethod, which runs
 * it at once or when consent is answered. For videos and interstitials, that step stores shownAd,
 * from which later event handlers take the placement and the reward.
 */
namespace Kestrune;

// Sits between the game and the mediator: adverts wait until the player has answered the consent question, and their events are recorded.
partial class KestruneSDK : IKSAdController
{
    readonly LiveVariable isGDPRPopoutEnabled = LiveVariables.Instance.Define("GDPR Popout Enabled", (LiveVariable.OnlyKey, false));

    /// <summary>The placement and the reward of the last video or interstitial.</summary>
    (string? Placement, EconomyChange? Economy) shownAd;
    bool areAdsStarted;

    public bool RewardedAdReady => Mediator.IsRewardedVideoAvailable;
    public bool InterstitialAdReady => Mediator.IsInterstitialReady;
    public bool IsOfferwallAvailable => Mediator.IsOfferwallAvailable;

    /// <summary>True if a campaign asks the player for consent to targeted adverts. If not, consent is assumed.</summary>
    public bool IsGdprPopoutEnabled => KSUtils.GetValue(isGDPRPopoutEnabled, LiveVariable.OnlyKey, false);

    static IAdMediator Mediator => Shared.Get<IAdMediator>();

    /// <summary>
    /// Show returns true in every case, so the result is the availability at the time of the call.
    /// It is not checked again after a wait for consent.
    /// </summary>
    public bool ShowRewardedVideoAd(string? placementName, EconomyChange? economyChange) =>
        RewardedAdReady && Show(AdType.RewardedVideo, placementName, economyChange, Mediator.ShowRewardedVideo);

    public bool ShowInterstitialAd(string? placementName, EconomyChange? economyChange) =>
        InterstitialAdReady && Show(AdType.Interstitial, placementName, economyChange, Mediator.ShowInterstitial);

    public bool ShowOfferwall(string? placementName)
    {
        if (!IsOfferwallAvailable) return false;
        // WillShow is recorded inside the step, so a question that stays unanswered leaves no such
        // record.
        ShowAdWithMethod(() =>
        {
            Analytics.TrackAd(AdEvent.WillShow, AdType.Offerwall);
            Mediator.ShowOfferwall(placementName);
        });
        return true;
    }

    /// <summary>
    /// WillLoad is recorded before the request, so it comes first even if the mediator answers
    /// during the call.
    /// </summary>
    public void LoadInterstitialAd()
    {
        Analytics.TrackAd(AdEvent.WillLoad, AdType.Interstitial);
        Mediator.LoadInterstitial();
    }

    public void GetOfferwallCredits() => Mediator.GetOfferwallCredits();
    public void ValidateIntegration() => Mediator.ValidateIntegration();

    public void SetConsent(bool hasConsent)
    {
        Mediator.SetConsent(hasConsent);
        stateStore[KSDataState.STATE_USER].Set("user_ads_consent", hasConsent);
    }

    protected override void OnApplicationPause(bool paused) => Mediator.SetPaused(paused);

    // Every reload of the game calls this again. The handlers are added only once: a second set would pay the reward for each video twice.
    void InitAds(string userId)
    {
        // Stands before the guard so that a reload with another user still updates the mediator.
        Mediator.SetUserId(userId);
        if (areAdsStarted) return;
        areAdsStarted = true;
        // An answer given earlier is passed on by hand, as the handler added below hears only
        // later changes. Both come before Start, so the mediator starts with the known consent.
        if (ConsentHelper.AdTargeting.IsSet) SetConsent(ConsentHelper.AdTargeting.Value);
        // Handlers run in the order in which they were added. This one precedes those of adverts
        // that start waiting later, so the mediator learns the answer before such an advert is
        // shown.
        ConsentHelper.AdTargeting.OnChanged += SetConsent;
        // The recording handlers are in place before Start, so events raised during the start are
        // caught too.
        TrackInterstitials(Raw.Interstitial, Tracked.Interstitial);
        TrackOfferwall(Raw.Offerwall, Tracked.Offerwall);
        TrackVideos(Raw.Video, Tracked.Video);
        Mediator.Start(KestruneSDKConfig.Current.IronSourceAppKey, Raw);
        Mediator.TrackNetworkState(true);
        ValidateIntegration();
    }

    void TrackInterstitials(AdEvents.InterstitialEvents raw, AdEvents.InterstitialEvents tracked)
    {
        const AdType type = AdType.Interstitial;
        // The sum is one delegate that records first and then tells the game. The lambda reads
        // tracked.Ready when the event comes, so handlers added after InitAds are reached as well.
        raw.Ready += OnAdEvent(type, AdEvent.DidLoad) + (() => tracked.Ready?.Invoke());
        raw.Opened += OnAdEvent(type, AdEvent.DidShow) + (() => tracked.Opened?.Invoke());
        raw.Clicked += OnAdEvent(type, AdEvent.WasClicked);
        raw.Rewarded += OnAdEvent(type, AdEvent.WasRewarded);
        raw.Closed += OnAdEvent(type, AdEvent.WasClosed) + (() => tracked.Closed?.Invoke()) + OnAdEvent(type, AdEvent.WasCompleted);
        raw.LoadFailed += OnAdErrorEvent(type, AdEvent.FailedLoad) + (error => tracked.LoadFailed?.Invoke(error));
        raw.ShowFailed += OnAdErrorEvent(type, AdEvent.FailedShow) + (error => tracked.ShowFailed?.Invoke(error));
    }

    void TrackOfferwall(AdEvents.OfferwallEvents raw, AdEvents.OfferwallEvents tracked)
    {
        const AdType type = AdType.Offerwall;
        raw.Opened += OnAdEvent(type, AdEvent.DidShow);
        raw.Closed += OnAdEvent(type, AdEvent.WasClosed);
        raw.ShowFailed += OnAdErrorEvent(type, AdEvent.FailedShow) + (error => tracked.ShowFailed?.Invoke(error));
    }

    void TrackVideos(AdEvents.VideoEvents raw, AdEvents.VideoEvents tracked)
    {
        const AdType type = AdType.RewardedVideo;
        raw.Opened += OnAdEvent(type, AdEvent.DidShow);
        raw.Clicked += OnAdPlacementEvent(type, AdEvent.WasClicked);
        raw.Rewarded += OnAdPlacementEvent(type, AdEvent.WasRewarded) + (placement => tracked.Rewarded?.Invoke(placement));
        // Completion hangs on the reward here, not on closing as for interstitials: a video cut
        // short is recorded as closed but not as completed.
        raw.Rewarded += OnAdPlacementEvent(type, AdEvent.WasCompleted);
        raw.Closed += OnAdEvent(type, AdEvent.WasClosed);
        raw.ShowFailed += OnAdErrorEvent(type, AdEvent.FailedShow) + (error => tracked.ShowFailed?.Invoke(error));
    }

    /// <summary>
    /// The returned action reads shownAd when the event comes, not when it is registered. A load
    /// precedes the show call that names a placement, so DidLoad sends null instead of the previous
    /// advert's. The reward goes only with WasCompleted, so an interstitial that is shown, clicked
    /// and closed reports it once.
    /// </summary>
    Action OnAdEvent(AdType adType, AdEvent adEvent) => () => Analytics.TrackAd(adEvent, adType,
        adEvent == AdEvent.DidLoad ? null : shownAd.Placement, economyChange: adEvent == AdEvent.WasCompleted ? shownAd.Economy : null);

    static Action<AdsError> OnAdErrorEvent(AdType adType, AdEvent adEvent) => error => Analytics.TrackAd(adEvent, adType, adError: error);

    /// <summary>
    /// The placement comes from the mediator's event, as the requested one may be null. The reward
    /// is known only from shownAd.
    /// </summary>
    Action<AdsPlacement> OnAdPlacementEvent(AdType adType, AdEvent adEvent) =>
        placement => Analytics.TrackAd(adEvent, adType, placement.PlacementName, economyChange: shownAd.Economy);

    bool Show(AdType adType, string? placementName, EconomyChange? economyChange, Action<string?> show)
    {
        ShowAdWithMethod(() =>
        {
            // Stored inside the step, so that a request still waiting for consent does not
            // overwrite the data of an advert on the screen. It must precede the show call, whose
            // events read it.
            shownAd = (placementName, economyChange);
            Analytics.TrackAd(AdEvent.WillShow, adType, placementName);
            // An empty name becomes null, which selects the mediator's default placement.
            // Analytics has received the name as it was given.
            show(placementName == "" ? null : placementName);
        });
        return true;
    }

    /// <summary>
    /// Shows an advert as soon as the player has answered the consent question. After a "no", it is still shown, but not targeted.
    /// </summary>
    void ShowAdWithMethod(Action showStep)
    {
        var consent = ConsentHelper.AdTargeting;
        // With the popout disabled, an unanswered question is settled as a yes, and the advert
        // goes straight on below.
        if (!consent.IsSet && !IsGdprPopoutEnabled) consent.Value = true;
        if (consent.IsSet)
        {
            showStep();
            return;
        }
        // Subscribed before the question is triggered, so that an answer arriving during the Track
        // call is not missed.
        consent.OnChanged += Answered;
        LiveOperations.Track("ask_adsconsent", new() { ["Country"] = KSDeviceInfo.Country, ["Language"] = KSDeviceInfo.Language });

        void Answered(bool _)
        {
            // Removed first, so that a later change of consent does not show this advert again.
            // The answer itself is ignored here because SetConsent passes it on.
            consent.OnChanged -= Answered;
            showStep();
        }
    }
}
