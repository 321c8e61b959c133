namespace Vorniks;

/// <summary>One pack of credits. It always shows the amounts of the pack itself, even while a cheaper product is sold instead.</summary>
public sealed class CreditPackView : Panel
{
    readonly string basePackName;
    readonly PriceTag amount = new(Theme.Credit, Theme.Plate, NumberLabel.Whole);
    readonly VipChip vipAmount = new();
    readonly SaleTag offerRibbon = new() { Offset = new(2, 2) };
    readonly ProductButton price;

    public CreditPackView(int creditPackIdx) : base(Theme.Card)
    {
        basePackName = Store.GetCreditPackKeyAtIndex(creditPackIdx);
        Grow = 1;
        Gap = 4;
        Padding = (14, 26, 14, 26);
        price = new ProductButton { Name = $"Buy {basePackName}" };
        Children = [new Picture(RewardDrawings.Product(basePackName), 210), amount, vipAmount, price, offerRibbon];
    }

    public bool HasOffer => price.offerSKU != null;

    public void Setup()
    {
        amount.Value = Store.GetCreditsAmountForCreditsPack(basePackName);
        vipAmount.Show(Store.GetVipPointsAmountForCreditsPack(basePackName));
        price.Show(basePackName, offerRibbon);
    }
}
