/*
 * Gives the game static events whose accessors pass each handler on to a delegate in one of two
 * shared AdEvents objects. InitAds hands Raw to the mediator and adds handlers to it that record
 * an event and then invoke its counterpart on Tracked. Only some events have such a counterpart,
 * so the choice between Raw and Tracked in an accessor decides whether a subscriber hears anything
 * at all.
 */
namespace Kestrune;

// Advert events for the game. Raw events come straight from the mediator; tracked ones are raised after analytics has recorded them.
partial class KestruneSDK
{
    /// <summary>
    /// These stay on Raw because TrackVideos invokes only Rewarded and ShowFailed on the tracked
    /// object. Moved to Tracked, they would fall silent.
    /// </summary>
    public static event Action OnRewardedVideoAdOpened { add => Raw.Video.Opened += value; remove => Raw.Video.Opened -= value; }
    public static event Action OnRewardedVideoAdStarted { add => Raw.Video.Started += value; remove => Raw.Video.Started -= value; }
    public static event Action OnRewardedVideoAdEnded { add => Raw.Video.Ended += value; remove => Raw.Video.Ended -= value; }
    public static event Action OnRewardedVideoAdClosed { add => Raw.Video.Closed += value; remove => Raw.Video.Closed -= value; }
    public static event Action<bool> OnRewardedVideoAdAvailabilityChanged
    {
        add => Raw.Video.Available += value;
        remove => Raw.Video.Available -= value;
    }
    /// <summary>
    /// Runs between two analytics records, WasRewarded before it and WasCompleted after it. A
    /// subscriber that throws ends the chain, and WasCompleted is not recorded.
    /// </summary>
    public static event Action<AdsPlacement> OnRewardedVideoAdRewarded
    {
        add => Tracked.Video.Rewarded += value;
        remove => Tracked.Video.Rewarded -= value;
    }
    public static event Action<AdsError> OnRewardedVideoAdShowFailed
    {
        add => Tracked.Video.ShowFailed += value;
        remove => Tracked.Video.ShowFailed -= value;
    }

    /// <summary>
    /// Analytics listens to the same raw delegate, so whether a subscriber runs before or after the
    /// record depends on which was added first.
    /// </summary>
    public static event Action OnInterstitialAdClicked
    {
        add => Raw.Interstitial.Clicked += value;
        remove => Raw.Interstitial.Clicked -= value;
    }
    public static event Action OnInterstitialAdRewarded
    {
        add => Raw.Interstitial.Rewarded += value;
        remove => Raw.Interstitial.Rewarded -= value;
    }
    /// <summary>
    /// Has no analytics handler: DidShow is recorded from Opened instead.
    /// </summary>
    public static event Action OnInterstitialAdShowSucceeded
    {
        add => Raw.Interstitial.ShowSucceeded += value;
        remove => Raw.Interstitial.ShowSucceeded -= value;
    }
    public static event Action OnInterstitialAdReady
    {
        add => Tracked.Interstitial.Ready += value;
        remove => Tracked.Interstitial.Ready -= value;
    }
    public static event Action OnInterstitialAdOpened
    {
        add => Tracked.Interstitial.Opened += value;
        remove => Tracked.Interstitial.Opened -= value;
    }
    /// <summary>
    /// Raised after WasClosed is recorded and before WasCompleted is.
    /// </summary>
    public static event Action OnInterstitialAdClosed
    {
        add => Tracked.Interstitial.Closed += value;
        remove => Tracked.Interstitial.Closed -= value;
    }
    public static event Action<AdsError> OnInterstitialAdLoadFailed
    {
        add => Tracked.Interstitial.LoadFailed += value;
        remove => Tracked.Interstitial.LoadFailed -= value;
    }
    public static event Action<AdsError> OnInterstitialAdShowFailed
    {
        add => Tracked.Interstitial.ShowFailed += value;
        remove => Tracked.Interstitial.ShowFailed -= value;
    }

    public static event Action OnOfferwallOpened { add => Raw.Offerwall.Opened += value; remove => Raw.Offerwall.Opened -= value; }
    public static event Action OnOfferwallClosed { add => Raw.Offerwall.Closed += value; remove => Raw.Offerwall.Closed -= value; }
    public static event Action<bool> OnOfferwallAvailable
    {
        add => Raw.Offerwall.Available += value;
        remove => Raw.Offerwall.Available -= value;
    }
    public static event Action<Fields> OnOfferwallAdCredited
    {
        add => Raw.Offerwall.Credited += value;
        remove => Raw.Offerwall.Credited -= value;
    }
    public static event Action<AdsError> OnOfferwallShowFailed
    {
        add => Tracked.Offerwall.ShowFailed += value;
        remove => Tracked.Offerwall.ShowFailed -= value;
    }
    /// <summary>
    /// Neither recorded nor forwarded to Tracked, so Raw is the only object on which this is
    /// raised.
    /// </summary>
    public static event Action<AdsError> OnGetOfferwallCreditsFailed
    {
        add => Raw.Offerwall.CreditsFailed += value;
        remove => Raw.Offerwall.CreditsFailed -= value;
    }

    /// <summary>
    /// Both properties ask Made on each use, so the events work only as long as it returns the same
    /// object for the same type. Subscribers may then come before InitAds.
    /// </summary>
    static AdEvents Raw => Shared.Made<AdEvents>();
    static AdEvents Tracked => Shared.Made<TrackedAdEvents>();

    /// <summary>
    /// Adds nothing to its base: a type of its own lets Made keep a second set of events apart from
    /// the raw one.
    /// </summary>
    sealed class TrackedAdEvents : AdEvents;
}
