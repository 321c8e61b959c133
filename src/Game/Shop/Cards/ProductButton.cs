namespace Vorniks;

/// <summary>Buys a product for real money. During a promotion it sells a cheaper product, and shows the old price above.</summary>
public sealed class ProductButton : MoneyButton
{
    readonly Label oldPrice;
    string basePackName = "";

    public ProductButton()
    {
        var lines = Label.Parent!.Parent!;
        oldPrice = lines.Add(new Label(Theme.DarkBody) { Struck = true, Active = false, Margin = (0, 0, 0, -4) });
        oldPrice.SetAsFirstSibling();
        Pressed = OnPurchase;
    }

    /// <summary>The cheaper product that is sold during a promotion; null without one.</summary>
    public string? offerSKU { get; private set; }

    /// <param name="saving">The tag for the promotion's discount. It is hidden without a promotion.</param>
    public void Show(string key, SaleTag saving)
    {
        (basePackName, offerSKU) = (key, Store.GetPromotionalKey(key));
        // The old price needs no currency, because the new price below it has one.
        Show(offerSKU ?? key);
        oldPrice.Text = $"{Store.GetInAppPurchaseForKey(key).price:0.##}";
        oldPrice.Active = saving.Active = offerSKU != null;
        if (offerSKU != null) saving.ShowSaving(Store.GetSavingPercent(key, offerSKU));
    }

    void OnPurchase()
    {
        Sound.PlayInterfaceTapSound();
        Store.LaunchInAppPurchaseWithKey(offerSKU ?? basePackName);
    }
}
