namespace Vorniks;

/// <summary>Shows a special offer: once by itself, and then whenever the player opens it in the store.</summary>
public sealed class OfferWindow : Popup
{
    /// <summary>Set this before calling <see cref="Show"/>.</summary>
    public string productKey = "";

    readonly RewardTile[] rewards = [new(size: 200), new(size: 200), new(size: 200)];
    SpecialOffer offer = null!;
    Poster poster = null!;
    SaleTag multiplier = null!;
    Label description = null!;
    TimerChip timer = null!;
    VipChip vipPoints = null!;
    MoneyButton buyButton = null!;

    public void Show()
    {
        offer = Store.GetOffer(productKey) ?? throw new InvalidOperationException($"There is no offer \"{productKey}\".");
        var look = OfferLook.Of(productKey);
        window.Title.Key = look.TitleKey;
        description.Key = look.TextKey;
        poster.View.Path = look.Poster;
        foreach (var (tile, reward) in rewards.Zip(offer.items)) tile.Show(reward);
        multiplier.ShowValue(Store.GetOfferMultiplier(productKey));
        vipPoints.Show(offer.HoldsOwnedItem ? 0 : Store.GetVipPointsAmountForCreditsPack(productKey));
        ShowPrice();
        Observe(StoreManager.StoreInitialized, ShowPrice);
        // In the store, the player has opened the window on purpose.
        window.OpensByItself = !Scene.inventoryScreen.Visible;
        window.Show();
    }

    public void Hide()
    {
        if (!window.IsAnimating) window.Hide();
    }

    protected override void OnFrame(float seconds)
    {
        timer.Left = offer.TimeLeft();
        if (offer.IsExpired() || window.OpensByItself && Scene.IsNobodyThere) Hide();
    }

    protected override void OnClosed()
    {
        var isFirstTime = !offer.promptShown;
        if (isFirstTime) Analytics.SendBundleEvent(productKey, offer.purchased ? "popup_bought" : "popup_dismissed", "");
        Analytics.SendOfferViewEvent(isFirstTime, offer.purchased, productKey);
        if (isFirstTime && offer.IsActive() && !Scene.IsNobodyThere) Scene.ShowInfo("OFFER", "LIMITED_OFFER_STORE");
        offer.promptShown = true;
    }

    void ShowPrice() => buyButton.Show(productKey);

    void OnBuyButton()
    {
        if (window.IsAnimating) return;
        Sound.PlayInterfaceTapSound();
        Store.LaunchInAppPurchaseWithKey(productKey);
    }

    [Template("Hud/Offers/StarterOffer"), Template("Hud/Offers/ArenaOffer"), Template("Hud/Offers/XMassOffer")]
    [Template("Hud/Offers/TierOffer2"), Template("Hud/Offers/TierOffer3"), Template("Hud/Offers/TierOffer4")]
    static Widget Layout(OfferWindow screen) => new Window
    {
        Active = false, ShadeDismisses = false,
        Content =
        [
            screen.poster = new Poster(null, Poster.WindowHeight) { Children = [screen.multiplier = new SaleTag(Anchor.TopLeft)] },
            screen.description = new Paragraph(),
            new Panel(Theme.Inset)
            {
                Gap = 0,
                Children = [new Row { Gap = Theme.SmallGap, Children = screen.rewards }, new Label(Theme.Caption, "TAP_FOR_INFO")],
            },
            new Row { Justify = Justify.Centre, Children = [screen.timer = new("STORE_ENDS_IN"), screen.vipPoints = new()] },
            screen.buyButton = new MoneyButton { Name = "Buy the offer", Width = 560, Pressed = screen.OnBuyButton },
            new PurseRow(isForTokens: true),
        ],
    };
}
