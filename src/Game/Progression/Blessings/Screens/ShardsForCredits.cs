namespace Vorniks;

/// <summary>Offers to pay missing shards with credits, one for one. It only asks: <see cref="BlessingOffer.TryRoll"/> takes them.</summary>
public sealed class ShardsForCredits : ConfirmationWindow
{
    PriceTag costCredits = null!;

    /// <param name="handler">Hears true when the player pays, false when he goes to buy credits, and nothing when he declines.</param>
    public void Show(double priceDifference, Action<bool> handler)
    {
        if (IsModalWindowActive()) return;
        (costCredits.Value, costCredits.Affordable) = (Math.Round(priceDifference), CanPay());
        textContents.Bind("SHARDS_FOR_CREDITS", CommonUtils.FormatNumber(priceDifference, roundSmallNumbers: true));
        ShowWithDelegate(OnYes(() =>
        {
            if (CanPay()) handler(true);
            else GameplayScene.Instance.OfferCredits(VisitStore);
        }));

        bool CanPay() => priceDifference <= InventoryManager.Instance.totalCredits;

        void VisitStore()
        {
            handler(false);
            InventoryScreen.Instance.ShowCredits();
        }
    }

    [Template("Hud/ShardsForCredits")]
    static Widget Layout(ShardsForCredits window) => window.Dialog("SHARDS_SHORT_TITLE",
        new Picture(Theme.Shard, Theme.LargeIcon),
        window.Message(),
        new ButtonRow(window.NoButton(), window.YesButton(price: window.costCredits = new(Theme.Credit))));
}
