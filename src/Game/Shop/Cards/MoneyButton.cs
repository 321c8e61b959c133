namespace Vorniks;

/// <summary>A price in real money. If the store takes tokens, the button is dimmed while the player has too few of them.</summary>
public class MoneyButton() : Button(hue: Hue.Green)
{
    readonly IPurse? purse = Shared.Find<IPurse>();
    double price;

    public void Show(string key)
    {
        (Text, price) = (Store.PriceText(key), Store.GetInAppPurchaseForKey(key).price);
        OnFrame(0);
    }

    protected override void OnFrame(float seconds) => Dimmed = purse?.Tokens < price;
}
