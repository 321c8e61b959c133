namespace Vorniks.LocalServices;

// The player at the till and before an advert. Each waits for its window, taps as he would, and returns when the game has heard of it.
partial class HeadlessGame
{
    /// <summary>Fill the purse with <c>Store.Tokens = 100</c>.</summary>
    public LocalStore Store => Service<LocalStore>();

    public LocalAds Ads => Service<LocalAds>();
    public LocalPublisher Publisher => Service<LocalPublisher>();
    public LocalLiveOperations LiveOperations => Service<LocalLiveOperations>();

    /// <summary>With too few tokens the payment is declined.</summary>
    public void Pay() => Answer(Opened<PurchaseSheet>(), "Pay");

    public void CancelPurchase() => Answer(Opened<PurchaseSheet>(), "Cancel");

    public void WatchVideo()
    {
        var card = Opened<AdCard>();
        PlayUntil(() => card.IsWatched);
        Answer(card, "Close advert");
    }

    /// <summary>Closes it before the reward is earned.</summary>
    public void SkipVideo()
    {
        var card = Opened<AdCard>();
        Tap("Close advert");
        Answer(card, "Leave advert");
    }

    T Service<T>() where T : class
    {
        World.Enter();
        return Shared.Get<T>();
    }

    T Opened<T>() where T : Overlay
    {
        PlayUntil(() => Scenes.Find<T>() is { IsOpen: true }, atMostSeconds: 2);
        return Scenes.Find<T>()!;
    }

    void Answer(Overlay overlay, string button)
    {
        Tap(button);
        PlayUntil(() => !overlay.IsAlive(), atMostSeconds: 2);
        Step(3);
    }
}
