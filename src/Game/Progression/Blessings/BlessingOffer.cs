namespace Vorniks;

/// <summary>
/// One visit to a god: the player pays for a blessing, may pay for others, and finally takes the last one or keeps the item's old one.
/// Payment and blessing are saved together, so closing the game neither loses the blessing nor refunds the price.
/// </summary>
/// <param name="offeringTier">The offering that the next roll spends, as an index into the player's offerings.</param>
public sealed class BlessingOffer(UpgradableObject item, BlessingData.Type god, int offeringTier = BlessingOffer.NoOffering)
{
    public const int NoOffering = -1;

    public readonly UpgradableObject item = item;
    public readonly BlessingData.Type god = god;

    // No blessing is offered twice until every blessing has been offered once.
    readonly List<BlessingData> toExclude = item.blessing is { } worn ? [worn.data] : [];

    /// <summary>The blessing that was drawn last; null until the first roll.</summary>
    public Blessing? Offered { get; set; }

    /// <summary>
    /// The tier of the chosen offering, until the player has none of those left. After that, the lowest tier that the player has and the
    /// item accepts.
    /// </summary>
    public int OfferingTier => !NeedsOffering ? NoOffering
        : CanOffer(item, offeringTier) ? offeringTier
        : Enumerable.Range(0, Inventory.totalCatalysts.Count).FirstOrDefault(tier => CanOffer(item, tier), NoOffering);

    public bool NeedsOffering => god != BlessingData.Type.Uncommon;

    public bool LacksOffering => NeedsOffering && OfferingTier == NoOffering;

    /// <summary>The price of the next roll, in whole shards.</summary>
    public double Price =>
        Math.Round(BlessingManager.GetBlessingShardPrice(god, item.tier, isReroll: Offered != null || item.blessing != null));

    /// <summary>Each missing shard can be replaced by a credit. Fractions of the player's shards are neither shown nor counted.</summary>
    public double MissingShards => Math.Max(Price - Math.Truncate(Inventory.TotalShards), 0);

    int ReportedOffering => OfferingTier + 1;

    /// <summary>True if the player has this offering, and its tier is not below the item's.</summary>
    public static bool CanOffer(UpgradableObject item, int offeringTier) =>
        offeringTier >= 0 && offeringTier + 1 >= item.tier && Inventory.totalCatalysts[offeringTier] > 0d;

    /// <summary>Pays and draws a blessing, or does nothing at all.</summary>
    /// <param name="withCredits">True if the player has agreed to pay for missing shards with credits.</param>
    public bool TryRoll(bool withCredits = false)
    {
        var (price, credits) = (Price, MissingShards);
        if (LacksOffering || credits > 0 && !(withCredits && Inventory.CanPay(credits)) || Draw() is not { } drawn) return false;

        if (Offered != null && credits == 0) Report(accepted: false, price);
        offeringTier = OfferingTier;
        if (NeedsOffering) Inventory.totalCatalysts[offeringTier] -= 1d;
        Inventory.totalCredits -= credits;
        Inventory.TotalShards -= price;
        Offered = new(drawn, god);
        Inventory.blessings.openOffer = this;
        Saves.SaveToFile(false);
        return true;
    }

    /// <param name="takesNew">False keeps the item's old blessing; nothing is refunded.</param>
    public void Answer(bool takesNew)
    {
        if (Inventory.blessings.openOffer != this) return;
        Report(takesNew, BlessingManager.GetBlessingShardPrice(god, item.tier, isReroll: item.blessing != null));
        if (takesNew) item.SetBlessing(Offered, sendNotification: true);
        Inventory.blessings.openOffer = null;
        Saves.SaveToFile(false);
    }

    BlessingData? Draw()
    {
        if (Offered != null) toExclude.Add(Offered.data);
        if (Inventory.blessings.GetCandidates(god).TrueForAll(toExclude.Contains)) toExclude.Clear();
        return Inventory.blessings.Roll(god, toExclude);
    }

    void Report(bool accepted, double shards) =>
        Analytics.SendBlessingRollEvent(Offered!, item.ItemId, accepted, (int)shards, ReportedOffering);
}
