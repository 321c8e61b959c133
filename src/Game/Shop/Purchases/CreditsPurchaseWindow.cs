namespace Vorniks;

/// <summary>Covers the game while the platform's store processes a purchase. The player cannot close it.</summary>
public sealed class CreditsPurchaseWindow : ModalWindow
{
    Window window = null!;
    Label packName = null!;
    Picture picture = null!;

    /// <param name="productKey">Empty while purchases are restored.</param>
    public void ShowForProduct(string productKey)
    {
        packName.Text = Store.GetInAppPurchaseForKey(productKey).localizedTitle ?? "";

        // A promotional product has the picture of the product that it replaces.
        picture.Sprite = RewardDrawings.Product(productKey.Split('_')[0]) ?? "hud/gift";
        window.Show();
    }

    public void Hide() => window.Active = false;

    [Template("Hud/CreditsPurchaseWindow")]
    static Widget Layout(CreditsPurchaseWindow screen) => screen.window = new Window("PURCHASE_RUNNING")
    {
        Active = false, Dismissed = () => { }, CloseButton = { Active = false },
        Content = [screen.picture = new Picture(null, Theme.PrizeIcon), screen.packName = new Label(Theme.Heading), new BusyMarker()],
    };
}
