namespace Vorniks;

/// <summary>A price in real money. In a store that knows the player's purse, it is dimmed while too little is in there.</summary>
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
