namespace Kestrune;

public enum AdType { RewardedVideo, Interstitial, Offerwall }

/// <summary>The values after <see cref="WasCompleted"/> are for the attribution service only, and are not recorded.</summary>
public enum AdEvent
{
    WillLoad, DidLoad, FailedLoad, WillShow, DidShow, FailedShow, WasClicked, WasRewarded, WasClosed, WasCompleted,
    ad_view, ad_clicked, ad_completed, ad_skipped, rewarded_video_init_failure, interstitial_init_failure,
}

public sealed record AdsError(int ErrorCode, string Description)
{
    public override string ToString() => $"{ErrorCode} : {Description}";
}

public sealed record AdsPlacement(string PlacementName, string RewardName, int RewardAmount)
{
    public override string ToString() => $"{RewardAmount} {RewardName} from {PlacementName}";
}

/// <summary>The events that an <see cref="IAdMediator"/> raises, on the game's thread.</summary>
public class AdEvents
{
    public VideoEvents Video { get; } = new();
    public InterstitialEvents Interstitial { get; } = new();
    public OfferwallEvents Offerwall { get; } = new();

    /// <summary>Raised in this order: Opened, Started, Rewarded (unless the video was cut short), Ended, Closed.</summary>
    public sealed class VideoEvents
    {
        public Action? Opened, Started, Ended, Closed;
        public Action<AdsPlacement>? Rewarded, Clicked;
        public Action<AdsError>? ShowFailed;
        public Action<bool>? Available;
    }

    public sealed class InterstitialEvents
    {
        public Action? Ready, Opened, ShowSucceeded, Clicked, Rewarded, Closed;
        public Action<AdsError>? LoadFailed, ShowFailed;
    }

    public sealed class OfferwallEvents
    {
        public Action? Opened, Closed;
        public Action<Fields>? Credited;
        public Action<AdsError>? ShowFailed, CreditsFailed;
        public Action<bool>? Available;
    }
}
