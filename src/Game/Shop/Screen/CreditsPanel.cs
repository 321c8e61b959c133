namespace Vorniks;

/// <summary>The packs of credits, with a countdown on the last day of a promotion.</summary>
public sealed class CreditsPanel : StoreSection
{
    const int HoursLeftToDisplayTimer = 24, PacksInARow = 3;

    readonly CreditPackView[] views = [.. Enumerable.Range(0, StoreManager.CreditPackCount).Select(index => new CreditPackView(index))];
    readonly TimerChip offerExpiryDate = new("STORE_SALE_ENDS_IN") { Active = false };

    /// <summary>When the promotion ends, in UTC; default while the player is offered none.</summary>
    DateTime endDate;

    public CreditsPanel() : base("STORE_CREDITS", Theme.Credit)
    {
        Heading.Add(offerExpiryDate);
        foreach (var packs in views.Chunk(PacksInARow)) AddRow(packs);
    }

    public override void Refresh()
    {
        foreach (var view in views) view.Setup();
        var hasOffer = views.Any(view => view.HasOffer) || Store.GetPromotionalKey(Store.GetMonthlyCardKey()) != null;
        endDate = hasOffer ? Store.PromotionEnd() : default;
    }

    protected override void OnFrame(float seconds)
    {
        var left = endDate - Clock.UtcNow;
        (offerExpiryDate.Active, offerExpiryDate.Left) = (left.TotalHours is > 0 and < HoursLeftToDisplayTimer, left);
        if (endDate != default && left <= TimeSpan.Zero) NotificationCenter.PostNotification(StoreManager.ShopItemsChanged);
    }
}
