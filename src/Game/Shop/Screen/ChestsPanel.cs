/*
 * Shows one slot for the chest that can be opened next and three rows of chests for sale. Refresh
 * writes prices and amounts that change rarely, then calls ShowGifts, which also runs on each
 * frame to keep countdown, stock and buttons current. A purchase goes from a price button through
 * Offer and a confirmation window to the store. Gold chests, bought or opened from stock, end in
 * SpillGold, which is purely visual.
 */
using static Vorniks.BonusType;

namespace Vorniks;

/// <summary>The chests that are waiting to be opened (or the free chest if there are none), and the three chests for sale.</summary>
public sealed class ChestsPanel : StoreSection
{
    const int FlyingCoins = 6;

    readonly GoodsRow slot, gold, mystery, legendary;
    readonly Button openButton, openGoldButton, openLegendaryChestButton;
    readonly CreditButton goldPrice = new(), mysteryPrice = new(), legendaryPrice = new();
    readonly WaitNote freeChestTimer = new("STORE_FREE_CHEST_NEXT");
    readonly Badge goldChestCount = new();
    /// <summary>
    /// The values that the slot was last drawn with. ShowGifts runs on each frame, and this spares
    /// it from setting picture, title and note again while they are unchanged.
    /// </summary>
    Watched<(BonusType Kind, long Count, int Hours)> shownSlot;

    public ChestsPanel() : base("STORE_CHESTS", "chests/chest_mystery_icon")
    {
        openButton = new Button("STORE_OPEN", Hue.Gold) { Pressed = StoreChests.OpenWaiting };
        // Shares its row with goldPrice. ShowGifts keeps exactly one of the two visible, and the
        // badge on this button shows the number in stock.
        openGoldButton = new Button("STORE_OPEN", Hue.Gold) { Pressed = OpenGoldChest, Children = [goldChestCount] };
        openLegendaryChestButton = new Button("STORE_FREE", Hue.Gold) { Pressed = StoreChests.OpenTutorialChest };
        slot = new GoodsRow(null, null, openButton, freeChestTimer) { Note = { Active = true } };
        gold = ForSale(GoldChest, "CRATE_OF_GOLD", goldPrice, openGoldButton);
        mystery = ForSale(MysteryChest, "MYSTERY_CHEST", mysteryPrice);
        legendary = ForSale(LegendaryChest, "LEGENDARY_CHEST", legendaryPrice, openLegendaryChestButton);
        (gold.Note.Active, gold.Note.Colour) = (true, Theme.Highlight);
        AddRow(slot, gold);
        AddRow(mystery, legendary);
    }

    /// <summary>
    /// True if at least one of the three open buttons has something to open. The store screen reads
    /// this for the badge on the section's shortcut.
    /// </summary>
    public override bool HasGift => StoreChests.AnyWaiting || Inventory.goldChestNumber > 0 || StoreChests.IsTutorialChestDue;

    public override void Refresh()
    {
        ShowPrices(gold, goldPrice, GoldChest);
        ShowPrices(mystery, mysteryPrice, MysteryChest);
        ShowPrices(legendary, legendaryPrice, LegendaryChest);
        gold.Note.Bind("GOLD_AMOUNT", CommonUtils.FormatNumber(Bonuses.GetGoldValueForChestType(GoldChest), true));
        ShowGifts();
    }

    protected override void OnFrame(float seconds) => ShowGifts();

    void ShowGifts()
    {
        var kind = StoreChests.InSlot;
        // The cast drops the fraction, so a wait of 3.5 hours is announced as 3.
        var (count, hours) = (Inventory.ChestsInStock(kind), (int)Bonuses.freeChestWaitTime.TotalHours);
        if (shownSlot.Changes((kind, count, hours))) ShowSlot(kind, count, hours);
        // One value decides the whole slot: with a chest waiting, the open button shows and the
        // timer is hidden, otherwise the reverse.
        slot.IsFree = openButton.Active = StoreChests.AnyWaiting;
        freeChestTimer.Active = !openButton.Active;
        // A default date means that no countdown has an end yet. The full waiting time is shown
        // then, since counting down to the default date would give a time long past.
        freeChestTimer.Left = Bonuses.freeChestDate == default ? Bonuses.freeChestWaitTime : Clock.Until(Bonuses.freeChestDate);

        goldChestCount.Count = (int)Inventory.goldChestNumber;
        // Chests in stock come before a sale: with 2 gold chests the open button replaces the
        // price, and at 0 the price returns.
        gold.IsFree = openGoldButton.Active = goldChestCount.Count > 0;
        goldPrice.Active = !openGoldButton.Active;
        legendary.IsFree = openLegendaryChestButton.Active = StoreChests.IsTutorialChestDue;
        legendaryPrice.Active = !openLegendaryChestButton.Active;
    }

    void ShowSlot(BonusType kind, long count, int hoursBetweenFreeChests)
    {
        slot.Picture.Sprite = Graphics.GetBonusSprite(kind);
        slot.Title.Key = ChestLook.Of(kind, Inventory.NextGuildChestTier).NameKey;
        // The free chest's note tells how often it comes. For other kinds it tells the stock, with
        // a separate text for exactly one chest.
        if (kind == FreeChest) slot.Note.Bind("EVERY_X_HOURS", hoursBetweenFreeChests);
        else slot.Note.Bind(count == 1 ? "CHEST_AVAILABLE" : "CHESTS_AVAILABLE", count);
    }

    /// <summary>
    /// The price button is created by the caller, because ShowPrices and ShowGifts need it later.
    /// Its name and action are set here, since both depend on the chest.
    /// </summary>
    GoodsRow ForSale(BonusType chest, string nameKey, CreditButton price, params Widget[] others)
    {
        (price.Name, price.Pressed) = ($"Buy {chest}", () => Offer(chest));
        return new(Graphics.GetBonusSprite(chest), nameKey, [price, .. others]);
    }

    static void ShowPrices(GoodsRow row, CreditButton button, BonusType chest)
    {
        var bundle = Store.GetChestOffer(chest, bundle: true);
        button.Show(Store.GetChestOffer(chest, bundle: false).Price);
        row.ShowBundle(bundle.Count, bundle.Price);
    }

    void Offer(BonusType chest)
    {
        Sound.PlayInterfaceTapSound();
        // The two windows share a base class, through which the answer reads bundleChosen. Their
        // Show methods take different arguments, so the kind of chest is checked again below.
        BuyConfirmation window = chest == GoldChest ? Scene.goldChestConfirmation : Scene.chestConfirmation;
        // Both offers are read before the question, so the answer buys at the terms that held when
        // the player tapped.
        var (single, bundle) = (Store.GetChestOffer(chest, bundle: false), Store.GetChestOffer(chest, bundle: true));
        var answered = ConfirmationWindow.OnYes(() =>
        {
            // The check on the chest comes after the purchase: BuyChests must run for the other
            // kinds too, and coins fly only if it succeeded.
            if (Store.BuyChests(chest, window.bundleChosen, window.bundleChosen ? bundle : single) && chest == GoldChest) SpillGold();
        });
        if (chest == GoldChest) Scene.goldChestConfirmation.Show(answered);
        else Scene.chestConfirmation.Show(answered, chest);
    }

    void OpenGoldChest()
    {
        if (StoreChests.OpenGoldChest()) SpillGold();
    }

    // The player already has the gold: these coins are only pictures. The battle's own coins would be hidden behind the store.
    void SpillGold()
    {
        for (var i = 0; i < FlyingCoins; i++)
        {
            var coin = new BonusObject { bonusType = GoldBig, isCollected = true };
            Bonuses.ConstructGraphicalObjectForBonus(coin);
            // Scatters the coins around the picture, up to 0.8 to either side, 0.5 one way and 0.8
            // the other on the second axis, so that they don't start from a single point.
            var start = gold.Picture.Position + new Vector2(Chance.Looks.Range(-.8f, .8f), Chance.Looks.Range(-.5f, .8f));
            Bonuses.SpawnBonus(coin, start, launchCollect: true, putInCoinRoot: false);
        }

        gold.Picture.Pop();
    }
}
