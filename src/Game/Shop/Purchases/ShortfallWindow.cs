namespace Vorniks;

/// <summary>Offers to pay for a missing amount of another currency with credits. It only asks; its handler takes the credits.</summary>
public abstract class ShortfallWindow : ConfirmationWindow
{
    PriceTag costCredits = null!;

    /// <param name="textKey">The text's placeholder is filled with the missing amount.</param>
    protected void Ask(string textKey, double missing, double price, Action<bool> handler)
    {
        if (IsModalWindowActive()) return;
        price = Math.Truncate(price);
        (costCredits.Value, costCredits.Affordable) = (price, Inventory.CanPay(price));
        textContents.Bind(textKey, CommonUtils.FormatNumber(missing, roundSmallNumbers: true));
        ShowWithDelegate(handler);
    }

    protected Window Question(string titleKey, Sprite? currency) => Dialog(titleKey,
        new Picture(currency, Theme.LargeIcon),
        Message(),
        new ButtonRow(NoButton(), YesButton(price: costCredits = new(Theme.Credit))));
}
