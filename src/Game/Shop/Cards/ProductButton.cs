namespace Vorniks;

/// <summary>Buys a product for real money. During a promotion it sells the cheaper product, below the old price.</summary>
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

    /// <summary>Null without a promotion.</summary>
    public string? offerSKU { get; private set; }

    /// <param name="saving">Shows the promotion's discount, and hides without one.</param>
    public void Show(string key, SaleTag saving)
    {
        (basePackName, offerSKU) = (key, Store.GetPromotionalKey(key));
        // The price below it names the currency.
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
