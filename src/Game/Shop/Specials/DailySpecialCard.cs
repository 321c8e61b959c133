/*
 * Shows the offer in one slot and passes a tap on to the daily specials. The card stores nothing
 * but its slot number and reads the offer again on each Refresh, so it must be refreshed whenever
 * the offers change.
 */
namespace Vorniks;

/// <summary>One slot of the daily specials: for credits, for real money, or sold.</summary>
public sealed class DailySpecialCard : Panel
{
    public const float CardHeight = 580;

    readonly int slot;
    readonly RewardTile goods = new(size: 200);
    readonly VipChip vipPoints = new();
    readonly CreditButton creditCost = new();
    readonly MoneyButton realMoney = new();
    readonly Button claimed = new("STORE_SOLD") { Interactable = false };

    public DailySpecialCard(int slot) : base(Theme.Card)
    {
        this.slot = slot;
        Gap = 0;
        Padding = (20, 20, 20, 26);
        goods.Justify = Justify.Centre;
        creditCost.Name = realMoney.Name = $"Buy special {slot}";
        // Both buttons can share name and action, because at most one of them is visible at a
        // time.
        creditCost.Pressed = realMoney.Pressed = OnBuyOfferPressed;
        Children = [goods, vipPoints, creditCost, realMoney, claimed];
    }

    public void Refresh()
    {
        var specials = Store.dailySpecials;
        // A slot without an offer also counts as sold. Otherwise the key decides: null means
        // credits, a key means real money, so exactly one of the three buttons is active.
        var (key, isSold) = (specials.GetProductKey(slot), specials.IsSold(slot));
        goods.Show(specials.GetOffer(slot));
        goods.Cell.Ticked = isSold;
        goods.Cell.Frame.Picture.Grey = isSold;
        Tint = isSold ? Theme.Unlit : Colour.White;
        claimed.Active = isSold;
        creditCost.Active = !isSold && key == null;
        realMoney.Active = !isSold && key != null;
        creditCost.Show(specials.GetOfferPrice(slot));
        realMoney.Show(key ?? "");
        // Points are shown just for an unsold offer with a product key, and not before the store's
        // products are initialized.
        vipPoints.Show(key != null && !isSold && Store.productsInitialized ? Store.GetVipPointsAmountForCreditsPack(key) : 0);
    }

    void OnBuyOfferPressed()
    {
        Sound.PlayInterfaceTapSound();
        Store.dailySpecials.OnMoreOfferInfo(slot);
    }
}
