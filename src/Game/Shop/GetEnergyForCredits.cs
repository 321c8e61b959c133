namespace Vorniks;

/// <summary>Offers to pay missing energy with credits. It only asks: see <see cref="ArtefactDetails"/>.</summary>
public sealed class GetEnergyForCredits : ConfirmationWindow
{
    PriceTag costCredits = null!;

    public void Show(double priceDifference, Action<bool> handler)
    {
        if (IsModalWindowActive()) return;
        var price = GameManager.Instance.GetCreditsEquivalentForEnergyAmount(priceDifference);
        (costCredits.Value, costCredits.Affordable) = (Math.Truncate(price), price <= InventoryManager.Instance.totalCredits);
        textContents.Bind("SPEND_CREDITS_FOR_ENERGY", CommonUtils.FormatNumber(priceDifference, roundSmallNumbers: true));
        ShowWithDelegate(handler);
    }

    [Template("Hud/GetEnergyForCredits")]
    static Widget Layout(GetEnergyForCredits window) => window.Dialog("NOT_ENOUGH_ENERGY_TITLE",
        new Picture("hud/energy", Theme.LargeIcon),
        window.Message(),
        new ButtonRow(window.NoButton(), window.YesButton(price: window.costCredits = new(Theme.Credit))));
}
