/*
 * Plays the bundle section of the store in a running game, from the live values that define a
 * bundle to its purchase, expiry and return from a save. Arrives must come first, since it sets
 * the game that the other helpers use. DefineBundle then writes the slot's values and reloads, and
 * Visit and Press work the panel as a player would. KillAndRestart starts a new game from the save
 * files, so what a test expects afterwards must have been saved. Reads wants the whole text of a
 * label, whatever its case, while Sees is content with a part.
 */
namespace Vorniks.Tests;

public sealed class BundleTests : ShopTest
{
    [Fact]
    public void It_shows_its_figures_and_a_double_click_buys_one()
    {
        // 260 credits pay for exactly two bundles at 130, which is also the purchase limit of this
        // bundle.
        Arrives(A.Player(level: 5, credits: 260));
        var bundle = DefineBundle()!;
        Visit<BundlePanelParent>();
        Reads("Toolbox", "7 shards", "9 energy", "11 power gems", "130", "(2 per hunter)", "x4 value");
        // The bundle lasts five hours, so the countdown has just left 05:00:00. The last digit is
        // left off because the exact second varies.
        Assert.True(game.Sees("04:59:5") && !game.Sees("6 VIP points"));

        Press("Buy test");
        Assert.True(game.Sees("for 130 credits?"));
        Press("No");
        Assert.Equal(260, Credits);

        Press("Buy test");
        // The position is kept because the label may be gone after the first tap. Both taps land
        // on the same spot with no game time between them, and only one may buy: 260 - 130 = 130.
        var yes = game.Labels.First(label => label.ShownText == "YES").Position;
        game.Tap(yes);
        game.Tap(yes);
        game.Play(seconds: 1);
        Assert.Equal((130, 7, 9, 0), (Credits, Inventory.TotalShards, Inventory.TotalEnergy, Vip.currentVipPoints));
        Press("Buy test", "Yes");
        // The second purchase reaches maxPurchases, so the bundle expires and leaves the panel at
        // once.
        Assert.Equal((0, true, false), (Credits, bundle.isExpired, game.Sees("Toolbox")));
    }

    [Fact]
    public void A_bundle_that_is_sold_once_says_so()
    {
        Arrives(A.Player(level: 5));
        // DefineBundle writes its changes after its defaults, so this 1 replaces the default 2.
        DefineBundle(("maxPurchases", 1));
        Visit<BundlePanelParent>();
        Reads("(one per hunter)");
    }

    [Fact]
    public void The_price_turns_affordable_as_soon_as_it_is()
    {
        // One credit short of the price of 130.
        Arrives(A.Player(level: 5, credits: 129));
        game.Store.Tokens = 0;
        DefineBundle();
        Visit<BundlePanelParent>();
        Assert.False(CanPay());
        // The total is set directly, without a purchase or reward, so the button has to notice the
        // change by itself within three steps.
        Inventory.totalCredits = 130;
        game.Step(3);
        Assert.True(CanPay());

        // Single fails the test if no active button matches or if several do, so a hidden copy
        // can't be read by mistake.
        static bool CanPay() => Scenes.Root.FindAll<CreditButton>()
            .Single(button => button.Name == "Buy test" && button.ActiveInHierarchy).Price!.Affordable;
    }

    [Fact]
    public void A_bundle_that_ends_under_the_question_is_not_sold()
    {
        // The purse covers the price exactly, so a lack of credits can't be what stops the sale.
        Arrives(A.Player(level: 5, credits: 1300));
        DefineBundle(("priceCredits", 1300));
        Visit<BundlePanelParent>();
        Press("Buy test");
        Assert.True(game.Sees("for 1,300 credits?"));
        // Six hours outlast the bundle's five while the question is still open.
        MoveClock(TimeSpan.FromHours(6));
        Press("Yes");
        Assert.Equal(1300, Credits);
    }

    [Fact]
    public void Each_page_is_built_when_it_is_turned_to_and_has_room_for_every_language()
    {
        // The high level and stage let enough bundles through for more than two pages.
        Arrives(A.Player(level: 380, stage: 5, credits: 9_999_999));
        Visit<BundlePanelParent>();
        var pager = Scenes.Find<BundlePanelParent>()!.FindBelow<Pager>()!;
        Assert.True(pager.PageCount > 2);
        for (var page = 0; page < pager.PageCount; page++)
        {
            pager.TurnTo(page);
            game.Play(seconds: .5);
            // Page numbers follow the order of GetActiveBundles, so the name at the same index
            // must be in view.
            Assert.True(game.Sees(Locale.GetString(Bundles.GetActiveBundles()[page].nameStringId)));
            foreach (var language in Locale.languages)
            {
                // The language changes while the page is open, so texts already built must be set
                // anew and still fit.
                game.Speak(language);
                game.Step();
                Assert.Empty(game.TextFaults());
            }
            // Without this the next page would be built in the last language of the list.
            game.Speak("en_US");
        }
    }

    [Fact]
    public void The_store_opens_at_its_first_bundle_again()
    {
        Arrives(A.Player(level: 380, stage: 5));
        Visit<BundlePanelParent>();
        Scenes.Find<BundlePanelParent>()!.FindBelow<Pager>()!.TurnTo(1);
        game.Play(seconds: .5);
        Press("Close inventory");
        Visit<BundlePanelParent>();
        Assert.Equal(0, Scenes.Find<BundlePanelParent>()!.FindBelow<Pager>()!.Page);
    }

    /// <summary>
    /// Each row spoils one value of a slot that is otherwise sound.
    /// </summary>
    [Theory]
    [InlineData("itemType_2", "no_such_type")]
    [InlineData("itemType_2", "skip_ads_perm")]
    [InlineData("itemType_2", "equipment")]
    [InlineData("itemType_2", "portrait")]
    [InlineData("itemQuantity_3", -4)]
    [InlineData("itemQuantity_3", 0)]
    [InlineData("itemQuantity_3", "many")]
    [InlineData("itemQuantity_3", 1e18)]
    [InlineData("priceCredits", -50)]
    [InlineData("sku", "no_such_product")]
    [InlineData("durationHours", 0)]
    [InlineData("localePrefix", "nameless")]
    public void A_faulty_slot_is_named_and_left_out_and_a_known_bundle_keeps_its_definition(string key, object value)
    {
        Arrives(A.Player(level: 30));
        // No bundle called "test" is known yet, so a faulty definition leaves nothing to return.
        Assert.Null(DefineBundle((key, value)));
        Assert.Matches("slot (: )?1", game.TakeErrors()[^1]);
        Assert.NotEmpty(Bundles.GetActiveBundles());

        // The defaults overwrite the spoiled value, because each key used in the rows is among
        // them. After that a faulty reload must leave the very same object in place.
        var sound = DefineBundle();
        Assert.Same(sound, DefineBundle((key, value)));
        game.TakeErrors();
    }

    /// <summary>
    /// Each row gives a condition, a value that admits the player and one that doesn't. Limits
    /// include the player's own figure: with 8 VIP points, a maxVipPoints of 8 admits and 7 does
    /// not.
    /// </summary>
    [Theory]
    [InlineData("minLevel", 3, 60)]
    [InlineData("maxLevel", 60, 2)]
    [InlineData("minStage", 2, 3)]
    [InlineData("maxStage", 2, 1)]
    [InlineData("minVipPoints", 8, 9)]
    [InlineData("maxVipPoints", 8, 7)]
    [InlineData("ltePlayed", 3, 2)]
    [InlineData("minTierUnlocked", 1, 2)]
    [InlineData("minLegendary", 0, 1)]
    [InlineData("arenaWorld", 0, 4)]
    [InlineData("featureUsed", "", "blessings")]
    [InlineData("isEnabled", true, false)]
    public void Each_condition_of_a_bundle_is_respected(string gate, object open, object shut)
    {
        Arrives(A.Player(level: 20, stage: 2).With(() => (Vip.currentVipPoints, Events.eventsPlayed) = (8, 3)));
        // A closed condition is no fault: the bundle is still defined and returned, only not
        // active.
        Assert.False(DefineBundle((gate, shut))!.IsActive());
        Assert.True(DefineBundle((gate, open))!.IsActive());
    }

    [Fact]
    public void Three_bundles_are_on_offer_one_of_a_group_and_those_that_end_never_return()
    {
        Arrives(A.Player(level: 250, stage: 3));
        var first = Bundles.GetActiveBundles();
        Assert.Equal(3, first.Count);

        // Putting the clock back must not lengthen an offer. The time used up stays between 0 and
        // 2 seconds instead of falling to minus nine days.
        MoveClock(TimeSpan.FromDays(-9));
        Assert.All(first, bundle => Assert.InRange((bundle.duration - bundle.TimeLeft()).TotalSeconds, 0, 2));
        Vip.currentVipPoints = 600;
        game.Play(seconds: 1);
        Press("OK");
        MoveClock(TimeSpan.FromDays(12));
        // KillAndRestart does not save, so the record of the ended bundles has to be written
        // first.
        Saves.SaveToFile(false);
        KillAndRestart();

        var second = Bundles.GetActiveBundles();
        Assert.NotEmpty(second);
        Assert.DoesNotContain(second, next =>
            first.Exists(old => old.bundleId == next.bundleId || old.bundleGroup != "" && old.bundleGroup == next.bundleGroup));
    }

    [Fact]
    public void The_bundle_for_players_who_have_just_evolved_finds_a_place()
    {
        Arrives(A.Player(level: 71, stage: 2));
        // The level rises in the running game, so the list of active bundles has to take in the
        // starter bundle without a restart.
        Game.BountyLevel++;
        game.Play(seconds: 2);
        Assert.Contains("starter", Bundles.GetActiveBundles().Select(bundle => bundle.bundleId));
    }

    [Fact]
    public void A_bundle_that_the_host_has_withdrawn_keeps_its_portrait_through_a_restart()
    {
        Arrives(A.Player(level: 5));
        // Built by hand and not through a slot, so after the restart only the save can supply it.
        var bundle = new Bundle
        {
            bundleId = "withdrawn", localePrefix = "SPRING", priceCredits = 10, maxPurchases = 3, activationDate = Clock.Now,
            duration = TimeSpan.FromHours(50),
        };
        (bundle.items[0] = BonusObject.Spawn(BonusType.ProfilePortrait, 1)).inventoryItemId = "portrait_bundle_1";
        bundle.items[1] = BonusObject.Spawn(BonusType.Credits, 500);
        bundle.items[2] = BonusObject.Spawn(BonusType.LegendaryChest, 2);
        Bundles.bundles.Insert(0, bundle);
        Saves.SaveToFile(false);
        KillAndRestart();

        Assert.Equal([("portrait_bundle_1", 1), ("", 500), ("", 2)], Bundles.GetBundleForBundleId("withdrawn")!.items
            .Select(item => (item!.inventoryItemId ?? "", (int)item.bonusNumber)));
    }

    [Fact]
    public void Owned_items_are_replaced_by_the_bundles_own_fallback_and_then_by_the_shared_ones()
    {
        Arrives(A.Player(level: 5));
        // For equipment the quantity key carries the id of the item instead of a number.
        var owned = Enumerable.Range(1, 3).SelectMany(place =>
            new (string, object)[] { ($"itemType_{place}", "equipment"), ($"itemQuantity_{place}", "Generic Weapon 1") });
        var bundle = DefineBundle([.. owned, ("itemType_4", "auto_tap"), ("itemQuantity_4", 33)])!;
        // Three places are filled. The fourth item of the bundle, 33 of auto_tap, takes the first,
        // and the shared fallbacks fill the other two.
        Assert.Equal(
            [(BonusType.AutoTapBoost, 33), (BonusType.GoldBoost, 1440), (BonusType.Credits, 1000)],
            bundle.SafeGetItems().Select(item => (item.bonusType, (int)item.bonusNumber)));
    }

    [Fact]
    public void A_bundle_for_tokens_opens_also_for_an_empty_purse()
    {
        Arrives(A.Player(level: 5));
        game.Store.Tokens = 0;
        Assert.True(DefineBundle(("sku", "eventbundle_t60"))!.IsActive());
    }

    [Fact]
    public void An_empty_place_stays_empty_in_every_save()
    {
        Arrives(A.Player(level: 5));
        var bundle = DefineBundle()!;
        // Under a new id the bundle is no longer the one that the slot defines, so it has to come
        // back from the save.
        bundle.bundleId = "of yesterday";
        bundle.items[1] = null;
        // The second round saves what the first has loaded, so the gap must survive being read and
        // written again.
        for (var start = 0; start < 2; start++)
        {
            Saves.SaveToFile(false);
            KillAndRestart();
            // The gap keeps its place: the 11 power gems must not move up to second.
            Assert.Equal([7, null, 11], Bundles.GetBundleForBundleId("of yesterday")!.items.Select(item => item?.bonusNumber));
            Assert.Contains("Bonus type invalid", game.TakeErrors().Single());
        }
    }

    [Fact]
    public void A_bundle_may_stay_for_ever()
    {
        Arrives(A.Player(level: 5));
        // 1e8 hours are over 11,000 years. That fits a TimeSpan, but an end date counted from now
        // would lie beyond the last year a DateTime can hold.
        Assert.True(DefineBundle(("sku", "eventbundle_t2"), ("durationHours", 1e8))!.IsActive());
        Press("Store");
        Assert.True(game.Sees("Toolbox"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(500)]
    public void Offers_stand_first_in_the_store_and_then_bundles_whatever_the_purse_holds(int tokens)
    {
        Arrives(A.Player(level: 30).With(() => Store.GetStarterPackOffer()!.Activate()));
        game.Store.Tokens = tokens;
        Press("Store");
        // The sibling index gives the order on screen, and inactive sections are left out because
        // they take no place there.
        var sections = Scene.uiRoot.FindAll<StoreSection>().Where(section => section.Active).OrderBy(section => section.SiblingIndex);
        Assert.Equal([typeof(SpecialOffersPanel), typeof(BundlePanelParent), typeof(ChestsPanel)],
            sections.Take(3).Select(section => section.GetType()));
    }

    [Fact]
    public void A_new_bundle_is_pointed_out_until_the_store_is_opened()
    {
        Arrives(A.Player(level: 5).Learning());
        DefineBundle();
        game.Play(seconds: 1);
        Reads("Something new in the store!");
        // Opening the store is enough to clear the hint; the bundle section itself is not visited.
        Press("Store", "Close inventory");
        Assert.False(game.Sees("Something new"));
    }
}
