/*
 * Acts as an ad mediator by opening an AdCard and raising the events that were handed to Start.
 * Rewarded videos and interstitials share the private Show, which picks the advert and keeps
 * isShowing true until the card closes. Before Start has stored the events, a request to show
 * something is dropped without an answer. An interstitial must be loaded before each showing, a
 * rewarded video needs no loading.
 */
namespace Vorniks.LocalServices;

/// <summary>Shows the game's own pretend adverts, one after the other. There is no offerwall.</summary>
public sealed class LocalAds : IAdMediator
{
    const string DefaultPlacement = "DefaultRewardedVideo";

    static readonly AdsError NothingToShow = new(509, "No ads to show");

    AdEvents? events;
    int? lastAdvert;
    bool isShowing, isInterstitialLoaded;

    /// <summary>Set to false to test a day without adverts.</summary>
    public bool IsAvailable
    {
        get;
        set
        {
            field = value;
            AnnounceAvailability();
        }
    } = true;

    /// <summary>Null until the player has answered.</summary>
    public bool? Consent { get; private set; }

    public bool IsRewardedVideoAvailable => events != null && IsAvailable && !isShowing;
    /// <summary>
    /// A loaded interstitial stays loaded while another advert is showing or IsAvailable is false,
    /// and is ready again afterwards.
    /// </summary>
    public bool IsInterstitialReady => isInterstitialLoaded && IsRewardedVideoAvailable;
    public bool IsOfferwallAvailable => false;

    public void Start(string appKey, AdEvents events)
    {
        this.events = events;
        World.Current.Post(AnnounceAvailability);
    }

    /// <summary>
    /// A showing raises Available with false, then Opened and Started. When the card closes,
    /// Rewarded follows if the advert was watched, then Ended, Closed and Available again.
    /// </summary>
    public void ShowRewardedVideo(string? placementName)
    {
        if (events?.Video is not { } video) return;
        if (!IsRewardedVideoAvailable)
        {
            video.ShowFailed?.Invoke(NothingToShow);
            return;
        }
        Show(rewards: true, isWatched =>
        {
            // The game is paused until it gets the events Ended and Closed, so they must be raised even if granting the reward fails.
            try
            {
                if (isWatched) video.Rewarded?.Invoke(new(placementName ?? DefaultPlacement, "reward", 1));
            }
            finally
            {
                video.Ended?.Invoke();
                video.Closed?.Invoke();
            }
        });
        video.Opened?.Invoke();
        video.Started?.Invoke();
    }

    public void LoadInterstitial() => World.Current.Post(() =>
    {
        // Nothing is fetched: loading succeeds if adverts are available when this runs, even if
        // another advert is showing.
        isInterstitialLoaded = IsAvailable;
        if (isInterstitialLoaded) events?.Interstitial.Ready?.Invoke();
        else events?.Interstitial.LoadFailed?.Invoke(NothingToShow);
    });

    public void ShowInterstitial(string? placementName)
    {
        if (events?.Interstitial is not { } interstitial) return;
        if (!IsInterstitialReady)
        {
            interstitial.ShowFailed?.Invoke(NothingToShow);
            return;
        }
        isInterstitialLoaded = false;
        Show(rewards: false, _ => interstitial.Closed?.Invoke());
        interstitial.Opened?.Invoke();
        interstitial.ShowSucceeded?.Invoke();
    }

    public void ShowOfferwall(string? placementName) => events?.Offerwall.ShowFailed?.Invoke(NothingToShow);
    public void GetOfferwallCredits() => events?.Offerwall.CreditsFailed?.Invoke(NothingToShow);
    public void SetConsent(bool hasConsent) => Consent = hasConsent;

    public void SetUserId(string userId) { }
    public void TrackNetworkState(bool tracks) { }
    public void ValidateIntegration() { }

    /// <summary>Does nothing, because the advert is part of the game, and stops with it.</summary>
    public void SetPaused(bool paused) { }

    void Show(bool rewards, Action<bool> closed)
    {
        isShowing = true;
        // Numbers run from 1 to 10 and wrap around: after 3 comes 3 % 10 + 1 = 4, after 10 comes
        // 10 % 10 + 1 = 1. The first advert is random, and the later ones follow in order.
        lastAdvert = (lastAdvert ?? Chance.Looks.Range(0, AdCard.Adverts)) % AdCard.Adverts + 1;
        AdCard.Show(lastAdvert.Value, rewards, isWatched =>
        {
            // Must be cleared before the callback, or a handler that asks for the next advert at
            // once would be refused.
            isShowing = false;
            closed(isWatched);
            AnnounceAvailability();
        });
        AnnounceAvailability();
    }

    /// <summary>
    /// Sends the current state whether or not it has changed, so callers must update isShowing or
    /// IsAvailable first.
    /// </summary>
    void AnnounceAvailability() => events?.Video.Available?.Invoke(IsRewardedVideoAvailable);
}
