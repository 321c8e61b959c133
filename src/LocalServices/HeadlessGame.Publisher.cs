namespace Vorniks.LocalServices;

// Lets tests pay in the store and watch adverts. Each method waits for its window, taps like a player, and lets the game react.
partial class HeadlessGame
{
    /// <summary>The store. Fill the player's purse with <c>Store.Tokens = 100</c>.</summary>
    public LocalStore Store => Service<LocalStore>();

    public LocalAds Ads => Service<LocalAds>();
    public LocalPublisher Publisher => Service<LocalPublisher>();
    public LocalLiveOperations LiveOperations => Service<LocalLiveOperations>();

    /// <summary>Pays in the open store window. If the player has too few tokens, the payment is declined.</summary>
    public void Pay() => Answer(Opened<PurchaseSheet>(), "Pay");

    public void CancelPurchase() => Answer(Opened<PurchaseSheet>(), "Cancel");

    public void WatchVideo()
    {
        var card = Opened<AdCard>();
        PlayUntil(() => card.IsWatched);
        Answer(card, "Close advert");
    }

    /// <summary>Closes the advert before the reward has been earned.</summary>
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
