namespace Vorniks;

/// <summary>One special offer in the store. Its button opens the offer's window.</summary>
public sealed class StorePanel : PackCard
{
    readonly MoneyButton infoButton;

    public StorePanel(SpecialOffer offer) : base(Theme.GoldCard)
    {
        var (key, look) = (offer.storeProductId, OfferLook.Of(offer.storeProductId));
        Offer = offer;
        poster.View.Path = look.Poster;
        title.Key = look.TitleKey;
        description.Key = look.TextKey;
        infoButton = till.Add(new MoneyButton { Name = $"Buy {key}" });
        infoButton.Pressed = () =>
        {
            Sound.PlayInterfaceTapSound();
            Scene.ShowOfferWindow(key, look.Template);
        };
    }

    public SpecialOffer Offer { get; }

    public void Refresh()
    {
        var key = Offer.storeProductId;
        infoButton.Show(key);
        timer.Left = Offer.TimeLeft();
        vipPoints.Show(Offer.HoldsOwnedItem ? 0 : Store.GetVipPointsAmountForCreditsPack(key));
        ShowRewards(Offer.items);
        value.ShowValue(Store.GetOfferMultiplier(key));
    }

    protected override void OnFrame(float seconds)
    {
        timer.Left = Offer.TimeLeft();
        if (!Offer.IsActive()) NotificationCenter.PostNotification(StoreManager.ShopItemsChanged);
    }
}
