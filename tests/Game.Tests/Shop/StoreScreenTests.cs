/*
 * Checks what the store's panels show, charge and hand over: chests, boosts, credit packs,
 * bundles, the monthly card and the tutorial's free chest. Most tests set up a player with a known
 * number of credits, visit a panel, press buttons by their text and compare the purse and stock
 * afterwards. Live values are changed while the game runs, and a kill followed by a restart shows
 * what had been saved by then.
 */
namespace Vorniks.Tests;

public sealed class StoreScreenTests : ShopTest
{
    [Fact]
    public void Chests_and_boosts_show_their_live_prices()
    {
        Arrives(A.Player(level: 5).With(() => Inventory.ActivateAutoTapBoost(125)));
        Visit<ChestsPanel>();
        string[] keys = ["Cost", "BundleCost", "BundleNumber"];
        string[] goods = ["goldChest", "mysteryChest", "legendaryChest", "abilities", "autoTap"];
        // Every price gets its own number, so a mixed-up label is noticed. The pairs are numbered
        // from 0 in the order of the two arrays: goldChestCost is 11, goldChestBundleCost 12 * 100
        // = 1200, goldChestBundleNumber 13, mysteryChestCost 14. Adding or moving a name shifts
        // the numbers expected below.
        foreach (var (index, key) in goods.SelectMany(thing => keys.Select(key => thing + key)).Index())
            game.SetLiveValue("Store Parameters", key, (11 + index) * (key.EndsWith("BundleCost") ? 100 : 1));
        game.Step(2);

        Reads("11", "13 for 1,200", "14", "16 for 1,500", "17", "19 for 1,800", "50", "22 for 2,100", "25 hours for 2,400", "One every 4 hours");
        // The 125 minutes of auto tap given at the start show as just under 2:05 hours.
        Assert.True(game.Sees("02:04:5") && game.Sees("00:19:5"));

        // The panel stays open here, so it has to pick up the new price without being visited
        // again.
        game.SetLiveValue("Store Parameters", "legendaryChestBundleCost", 1250);
        game.Step(2);
        Reads("19 for 1,250");
    }

    [Fact]
    public void Credits_and_tokens_stand_above_the_prices_to_the_last_one()
    {
        Arrives(A.Player(level: 5, credits: 1253));
        game.Store.Tokens = 37;
        Visit<CreditsPanel>();
        Reads("In your purse", "1,253", "37 tokens");
        // The panel shows the exact sum, while the label outside it shortens 1,253 to 1.25K.
        Assert.Equal("1.25K", Scene.labelCredits.Label.ShownText);
        Press("Buy creditpack1");
        Pay();
        // The pack adds 500 credits and takes 3 tokens: 1,253 becomes 1,753 and 37 becomes 34.
        Reads("1,753", "34 tokens");
    }

    [Fact]
    public void Buying_several_costs_less_for_each()
    {
        Arrives(A.Player(level: 5));
        foreach (var chest in (BonusType[])[BonusType.GoldChest, BonusType.MysteryChest, BonusType.LegendaryChest])
        {
            var (one, many) = (Store.GetChestOffer(chest, bundle: false).Price, Store.GetChestOffer(chest, bundle: true));
            Assert.True(many.Price < one * many.Count, $"{chest}: {many.Price} for {many.Count}, {one} for one");
        }
        for (var gift = 0; gift < 3; gift++)
            Assert.True(GuildGiftsPanel.GetPrice(gift, true, 0) < GuildGift.BundleSize * GuildGiftsPanel.GetPrice(gift, false, 0));

        var packs = Enumerable.Range(0, StoreManager.CreditPackCount).Select(Store.GetCreditPackKeyAtIndex).ToArray();
        // Checks two price lists: the plain packs, and the same packs with the promotional key in
        // place of each one that has it.
        foreach (var sold in (string[][])[packs, [.. packs.Select(pack => Store.GetPromotionalKey(pack) ?? pack)]])
        {
            var creditsForAToken = sold.Select(key => Store.GetCreditsAmountForCreditsPack(key) / Store.GetInAppPurchaseForKey(key).price);
            // A list that equals its sorted self never falls, so a later pack gives at least as
            // many credits for a token as the one before it. Equal values pass.
            Assert.Equal(creditsForAToken.Order(), creditsForAToken);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_legendary_item_is_promised_only_while_there_is_gear_left_for_it(bool isAllLegendary)
    {
        Arrives(A.Player(level: 30));
        // With every item already legendary there is nothing left to turn, so all three promises
        // must vanish.
        foreach (var item in Inventory.allUpgradableObjectsArray) item.isLegendary = isAllLegendary;
        DefineBundle(("itemType_1", "legendary_chest"));
        Visit<BundlePanelParent>();
        Assert.Equal(!isAllLegendary, game.Sees("At least one of your items turns legendary"));
        Visit<ChestsPanel>();
        Press("Buy LegendaryChest");
        Assert.Equal((!isAllLegendary, !isAllLegendary),
            (game.Sees("then one of your items is sure to turn legendary"), game.Sees("% of these chests turn")));
    }

    [Theory]
    [InlineData("zh_CN", "（每位猎人")]
    [InlineData("ja_JP", "（おひとり様")]
    [InlineData("de_DE", "(2x pro Jäger")]
    public void Brackets_are_those_of_the_language(string language, string bracket)
    {
        Arrives(A.Player(level: 5));
        DefineBundle();
        Visit<BundlePanelParent>();
        // The language changes after the panel has opened, so labels already on screen have to be
        // written anew.
        game.Speak(language);
        game.Step();
        Assert.Contains(game.Labels, label => label.ShownText.StartsWith(bracket));
    }

    [Fact]
    public void Gold_alone_costs_half_of_what_gold_and_gear_do()
    {
        Arrives(A.Player(level: 5));
        Assert.Equal(Store.mysteryChestCost, 2 * Store.goldChestCost);
    }

    [Theory]
    [InlineData(BonusType.MysteryChest, "Buy 1", 100, 1)]
    [InlineData(BonusType.MysteryChest, "Buy 12", 1000, 12)]
    [InlineData(BonusType.LegendaryChest, "Buy 5", 1250, 5)]
    public void Chests_are_paid_once_and_before_the_game_is_saved(BonusType chest, string button, int price, int count)
    {
        Arrives(A.Player(level: 30, credits: 3000));
        Visit<ChestsPanel>();
        Press($"Buy {chest}");
        // The place is kept, not the label, because the second tap must hit the same spot even if
        // the first has changed the screen. Case is ignored, as the label may show capitals.
        var place = game.Labels.First(label => label.ShownText.Equals(button, StringComparison.OrdinalIgnoreCase)).Position;
        game.Tap(place);
        game.Tap(place);
        Assert.Equal(count, Scene.ChestScreenFor(chest)!.chestsToOpen);

        // Nothing is saved explicitly, so price and chests must have been stored together when the
        // purchase was made. The chests are still unopened and therefore come back as stock: 3000
        // credits less 1000 leave 2000 and 12 chests.
        KillAndRestart();
        Assert.Equal((3000 - price, count), (Credits, Inventory.ChestsInStock(chest)));
    }

    [Fact]
    public void After_a_purchase_of_many_a_single_one_can_be_bought()
    {
        Arrives(A.RichPlayer().With(() => Array.Fill(Inventory.skillPointsAssigned, 20)));
        Visit<BoostsPanel>();
        var (credits, many) = (Credits, Store.GetBundleAmountForBonus(BonusType.ResetAbilityTimers));
        // The window is opened a second time to show that it offers the single purchase again
        // after a bundle.
        Press("Buy ResetAbilityTimers", $"Buy {many}", "Buy ResetAbilityTimers", "Buy 1");
        Assert.Equal(Store.GetBoostBundleCostAtRank(0) + Store.GetBoostCostAtRank(0), credits - Credits);
    }

    [Fact]
    public void Gold_chests_in_stock_are_opened_before_any_is_sold()
    {
        Arrives(A.Player(level: 30, credits: 500).With(() => Inventory.goldChestNumber = 1));
        Visit<ChestsPanel>();
        var gold = Bonuses.GetGoldValueForChestType(BonusType.GoldChest);
        Assert.False(game.CanTap("Buy GoldChest"));
        Press("Open", "Buy GoldChest", "Buy 15");
        game.Play(seconds: 3);
        Assert.Equal(0, Credits);
        // One chest from stock and 15 bought ones make 16. The tolerance is a hundredth of one
        // chest's gold, so a missing chest can't slip through.
        Assert.Equal(16 * gold, Inventory.totalGold, gold / 100);
    }

    [Fact]
    public void A_purchase_that_is_one_credit_short_costs_nothing_and_leads_to_the_packs()
    {
        Arrives(A.Player(level: 5, credits: 299));
        Visit<ChestsPanel>();
        Press("Buy LegendaryChest", "Buy 1", "Yes");
        Assert.Equal((299, 0, true), (Credits, SavedChests, game.CanTap("Buy creditpack5")));
    }

    [Fact]
    public void The_legendary_chest_names_the_chance_of_its_table()
    {
        Arrives(A.Player(level: 5, credits: 300));
        // The table is changed before the panel opens, so a chance written into the text would not
        // read 35%.
        Bonuses.chestItemChances["legendaryChestItem_3"].dropChances[BonusType.LegendaryObject] = 35;
        Visit<ChestsPanel>();
        Press("Buy LegendaryChest");
        Reads("35% of these chests turn one of your items legendary.");
        game.Back();
        game.Play(seconds: 1);
        Press("Buy MysteryChest");
        Assert.False(game.Sees("35%"));
    }

    [Fact]
    public void Auto_fire_is_sold_by_the_hour_and_not_offline()
    {
        Arrives(A.Player(level: 5, credits: 450));
        Visit<BoostsPanel>();
        Press("Buy AutoTapBoost");
        // The connection is cut with the window already open, so it is the tap on the price that
        // must notice and charge nothing.
        Network.hasInternet = false;
        Press("400", "OK");
        Assert.Equal(450, Credits);

        Network.hasInternet = true;
        Press("Buy AutoTapBoost", "400");
        // 400 of the 450 credits buy 24 hours, and while they run no more can be bought.
        Assert.Equal((50, true, false), (Credits, game.Sees("23:59:5"), game.CanTap("Buy AutoTapBoost")));
        Assert.Equal(60, Store.GetCurrentBoostAtRank(1).bonusNumber);

        Press("Buy ResetAbilityTimers");
        Reads(Locale.GetString("NOTHING_TO_RESET"));
    }

    [Fact]
    public void The_tutorials_chest_is_free_once()
    {
        Arrives(A.Player(stage: 5).Evolved().Learning("legendaryChest"));
        Tutorials.HideNewBundlePrompt();
        game.PlayUntil(() => Tutorials.GetCurrentTutorial() == "legendaryChest", atMostSeconds: 1);
        game.Play(seconds: 1);
        Reads(Locale.GetString("TUT_GIFT_CHEST"));
        Press("Store", "Free");
        Assert.True(Scene.openLegendaryChestScreen.IsModalWindowActive());
        Assert.Equal((1, false), (SavedChests, StoreChests.IsTutorialChestDue));
        // The condition also acts: each time it is evaluated it taps the screen, which moves the
        // opening along until the window closes.
        game.PlayUntil(() =>
        {
            Scene.openLegendaryChestScreen.OnTap();
            return !Scene.openLegendaryChestScreen.IsModalWindowActive();
        });
        Assert.Equal(0, SavedChests);
    }

    [Fact]
    public void The_tutorials_chest_waits_however_often_its_hint_is_passed_over()
    {
        Arrives(A.Player(stage: 5).Evolved().Learning("legendaryChest"));
        Tutorials.HideNewBundlePrompt();
        var badge = Scene.inventoryScreen.storeButton.Children.OfType<TabBadge>().Single();
        for (var time = 0; time < 3; time++)
        {
            Press("Weapons");
            game.Back();
            // After each detour to the weapons the hint must return within 40 seconds; then it is
            // left unanswered for 20.
            game.PlayUntil(() => game.Sees(Locale.GetString("TUT_GIFT_CHEST")), atMostSeconds: 40);
            game.Play(seconds: 20);
        }
        Assert.False(game.Sees(Locale.GetString("TUT_GIFT_CHEST")));
        // The badge counts the tutorial's chest, plus one if the ordinary free chest happens to be
        // available.
        Assert.Equal(1 + (Bonuses.freeChestAvailable ? 1 : 0), badge.Count);
        Press("Store", "Free");
        Assert.True(Scene.openLegendaryChestScreen.IsModalWindowActive());
    }

    [Fact]
    public void A_kill_while_the_tutorials_chest_stands_open_brings_no_second_one()
    {
        Arrives(A.Player(stage: 5).Evolved().Learning("legendaryChest"));
        Tutorials.HideNewBundlePrompt();
        game.PlayUntil(() => StoreChests.IsTutorialChestDue, atMostSeconds: 1);
        Press("Store", "Free");
        KillAndRestart();
        // The chest and the completed tutorial are lost together. If only the chest were kept, the
        // tutorial would hand out another one.
        Assert.Equal((0, false), (SavedChests, Tutorials.IsCompleted("legendaryChest")));
    }

    [Theory]
    [InlineData("top", typeof(SpecialOffersPanel))]
    [InlineData("middle", typeof(BoostsPanel))]
    public void The_live_values_place_the_monthly_card(string position, Type below)
    {
        Arrives(A.Player(level: 5));
        game.SetLiveValue("Monthly Card Store Position", "position", position);
        Visit<DailyCreditsPanel>();
        var card = Scene.uiRoot.FindBelow<DailyCreditsPanel>()!;
        // The card must stand directly before the expected panel among its siblings.
        Assert.IsType(below, card.Parent!.Children[card.SiblingIndex + 1]);
        Assert.True(game.CanTap("Buy monthlycard"));
    }

    [Fact]
    public void An_open_store_makes_no_garbage()
    {
        Arrives(A.Player(level: 30).With(() => Store.GetStarterPackOffer()!.Activate()));
        Visit<SpecialOffersPanel>();
        // These seconds let everything that is created once come into being before the
        // measurement. The active offer keeps a countdown running meanwhile, and only this
        // thread's allocations are counted.
        game.Play(seconds: 3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Play(seconds: 3);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
