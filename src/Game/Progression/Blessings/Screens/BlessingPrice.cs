namespace Vorniks;

/// <summary>The price of a blessing: shards, and for two of the three gods also an offering (a snack).</summary>
public sealed class BlessingPrice : PriceTag
{
    readonly Row snack;
    readonly Picture offering;

    public BlessingPrice() : base(Theme.Shard, format: NumberLabel.Whole) =>
        snack = Add(new Row { Gap = 8, Children = [new Label(Theme.Price) { Text = "+" }, offering = new Picture(null, 64)] });

    /// <summary>A snack that the player lacks is grey.</summary>
    public void Show(BlessingOffer offer)
    {
        (Value, Affordable) = (offer.Price, offer.MissingShards == 0);
        (snack.Active, snack.Grey) = (offer.NeedsOffering, offer.LacksOffering);
        offering.Sprite = BlessingLooks.OfferingSprite(offer.LacksOffering ? offer.item.tier - 1 : offer.OfferingTier);
    }
}
