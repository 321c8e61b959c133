/*
 * Keeps the offering chosen for one god and combines it with the parent's item into a fresh
 * BlessingOffer when a price or a purchase is needed. Initialize sets what depends on the item and
 * on the player's progress. A press on the roll button may first open the offering selector;
 * otherwise it hands the offer to BlessingPurchase, with callbacks into the parent screen.
 */
namespace Vorniks;

/// <summary>Shows one god, and what a blessing costs or why the god is still locked.</summary>
public sealed partial class BlessingGodPanel : ListRow
{
    public readonly BlessingData.Type god;

    /// <summary>The chosen offering, as an index into the player's offerings.</summary>
    public int selectedOfferingTier = BlessingOffer.NoOffering;

    readonly BlessingScreen parent;

    /// <summary>
    /// An offer takes its offering tier when it is created, so a new one is needed after
    /// selectedOfferingTier changes.
    /// </summary>
    BlessingOffer NewOffer() => new(parent.item, god, selectedOfferingTier);

    public void Initialize()
    {
        var (item, offer) = (parent.item, NewOffer());
        Locked = !BlessingManager.IsGodUnlocked(god, item);
        (artwork.Grey, artwork.Tint) = (Locked, Locked ? Theme.Unlit : Colour.White);
        rays.Active = !Locked;
        unlockedParent.Active = !Locked;
        lockedParent.Active = Locked;
        lockedExcuse.Active = Locked;
        offering.Active = offer.NeedsOffering;
        rollPrice.Show(offer);
        rollButton.Dimmed = offer.LacksOffering;
        rollButton.Key = item.blessing != null ? "BLESSING_ACTION_GET" : "BLESSING_ACTION_UNLOCK";

        ShowRange();

        // For the legendary god, an item that is not legendary is named as the obstacle, even if
        // the feature is still locked as well.
        var isPicky = god == BlessingData.Type.Legendary && !item.isLegendary;
        var level = Game.GetFeatureUnlockLevel(offer.NeedsOffering ? "epicItems" : "blessings");
        lockedExcuse.Key = isPicky ? "BLESSING_GOD_LEGENDARY_REQ_1" : "BLESSING_GOD_EPIC_REQ_1";
        lockedCondition.Bind(isPicky ? "BLESSING_GOD_LEGENDARY_REQ_2" : "BLESSING_GOD_EPIC_REQ_2", level);
    }

    public void OnChooseOffering()
    {
        Sound.PlayInterfaceTapSound();
        CatalystSelector.Spawn(parent.item, OnOfferingSelected);
    }

    public void OnOfferingSelected(int offeringTier)
    {
        selectedOfferingTier = offeringTier;
        offering.Frame.Icon = BlessingLooks.OfferingSprite(offeringTier);
        offering.Frame.Tier = god.FrameTier;
        offering.Label.Text = "-1";
        offering.Pop();
        rollPrice.Show(NewOffer());
    }

    public void OnRollPressed()
    {
        var offer = NewOffer();
        // Without this stop, the offer would fall back to the lowest tier that the item accepts,
        // although the player has chosen none. A player with no usable offering goes on to
        // BlessingPurchase instead.
        if (offer.NeedsOffering && !offer.LacksOffering && selectedOfferingTier == BlessingOffer.NoOffering)
        {
            OnChooseOffering();
            return;
        }
        if (!offer.LacksOffering) Lesson.Complete(offer.NeedsOffering ? Lesson.EpicItems : Lesson.Blessings);
        BlessingPurchase.Begin(offer, rolled: () => parent.OnBlessingHappening(offer), leavesForStore: parent.CloseWithDetails);
    }

    // Shows the weakest and the strongest blessing. A single example would look like a promise, but the blessing is drawn at random.
    void ShowRange()
    {
        var worn = parent.item.blessing?.data;
        // The worn blessing is left out because a new offer starts by excluding it too. Blessings
        // without a digit in their short description would give the range no number, so they are
        // dropped.
        var candidates = Inventory.blessings.GetCandidates(god).FindAll(data => data != worn)
            .ConvertAll(data => new Blessing(data, god)).FindAll(blessing => blessing.NamesFigure);
        range.Active = candidates.Count > 0;
        if (!range.Active) return;
        var (least, most) = (candidates.MinBy(blessing => blessing.Figure)!, candidates.MaxBy(blessing => blessing.Figure)!);
        range.Bind("BLESSINGS_RANGE", least.GetShortDescription(), most.GetShortDescription());
    }

    // The gods float up and down, each at a different moment.
    protected override void OnFrame(float seconds)
    {
        if (Locked) return;
        // The three gods get phases of 0, 2 and 4 radians, and the offset stays between -7 and 7.
        artwork.Offset = new(0, 7 * (float)Math.Sin(Time.Now * 1.8 + (int)god * 2));
        // The angle is wrapped to one turn before the cast, so it stays precise as a float however
        // long the game runs.
        rays.Rotation = (float)(Time.Now * 12 % 360);
    }
}
