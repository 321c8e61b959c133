/*
 * Asks whether to cover a gold shortfall with credits: Show converts the gold to a credit price,
 * fills in the tag and the text, and passes the caller's handler on for the answer.
 */
namespace Vorniks;

/// <summary>Offers to pay missing gold with credits. It only asks: see <see cref="GoldPurchase"/>.</summary>
public sealed class UpdateWithCredits : ConfirmationWindow
{
    /// <summary>
    /// Assigned while Layout builds the window, so the layout must exist before Show runs.
    /// </summary>
    PriceTag costCredits = null!;

    public void Show(double priceDifference, Action<bool> handler)
    {
        // A call made while the window is active is dropped, together with its handler.
        if (IsModalWindowActive()) return;
        var price = GameManager.Instance.GetCreditsEquivalentForGoldAmount(priceDifference);
        (costCredits.Value, costCredits.Affordable) = (Math.Truncate(price), price <= InventoryManager.Instance.totalCredits);
        textContents.Bind("SPEND_CREDITS", CommonUtils.FormatNumber(priceDifference, roundSmallNumbers: true));
        ShowWithDelegate(handler);
    }

    [Template("Hud/UpdateWithCredits")]
    static Widget Layout(UpdateWithCredits window) => window.Dialog("NOT_ENOUGH_GOLD_TITLE",
        new Picture(Theme.Coin, Theme.LargeIcon),
        window.Message(),
        new ButtonRow(window.NoButton(), window.YesButton(price: window.costCredits = new(Theme.Credit))));
}
