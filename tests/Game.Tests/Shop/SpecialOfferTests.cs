/*
 * Checks the limited-time offers: what starts them, how long they run, what a purchase gives and
 * what survives a restart. A test describes a player, lets him arrive in the game, and then waits
 * for an offer window to open, activates an offer itself or calls the store's checks directly.
 * Time is moved by hand, so that the 48 hours of an offer pass within a test.
 */
namespace Vorniks.Tests;

public sealed class SpecialOfferTests : ShopTest
{
    [Fact]
    public void The_starter_pack_comes_once_waits_in_the_store_and_ends()
    {
        Arrives(Unasked(A.Player(bounty: 13)));
        game.PlayUntil(() => Scene.currentOfferWindow.IsAlive());
        game.Play(seconds: 1);
        Reads("Scarecrow Kit", "x2 value", "500 VIP points", Store.PriceText("hunterpack5"), "In your purse", "500 tokens");
        game.Back();
        game.Play(seconds: 1);
        Reads(Locale.GetString("LIMITED_OFFER_STORE"));
        Press("OK");

        Visit<SpecialOffersPanel>();
        MoveClock(TimeSpan.FromHours(47));
        // 47 of the 48 hours are gone. Without the last digit the text matches 00:59:50 to
        // 00:59:59, which absorbs the seconds played so far.
        Assert.True(game.Sees("00:59:5"));
        Press("Buy hunterpack5");
        // The window opened by the press above is still there when the last hour passes, so the
        // end of the offer has to close it too.
        MoveClock(TimeSpan.FromHours(1));
        Assert.False(Scene.ModalWindowActive() || game.Sees("Scarecrow Kit") || Store.CheckStarterOffer());
        Assert.Equal((false, true), (game.CanTap("To SpecialOffersPanel"), game.CanTap("To ChestsPanel")));
    }

    [Fact]
    public void The_starter_pack_can_be_paid_from_an_empty_purse_before_it_ends()
    {
        Arrives(Unasked(A.Player(bounty: 13)));
        game.Store.Tokens = 0;
        game.PlayUntil(() => Scene.currentOfferWindow.IsAlive());
        // Two rounds of 23.5 hours and 61 seconds make about 47 hours and 2 minutes, just inside
        // the 48.
        for (var day = 0; day < 2; day++)
        {
            MoveClock(TimeSpan.FromHours(23.5));
            game.Play(seconds: 61);
        }
        Assert.True(Store.GetStarterPackOffer()!.IsActive());
        // The lower bound of 1 keeps a free pack from passing; the upper one is what has come into
        // the purse since it was emptied.
        Assert.InRange((int)Store.GetInAppPurchaseForKey("hunterpack5").price, 1, game.Store.Tokens);
    }

    [Fact]
    public void A_pack_may_be_named_in_capitals()
    {
        Arrives(A.Player(level: 30));
        game.SetLiveValue("Christmas Pack", "enabled", true);
        game.SetLiveValue("Christmas Pack", "packID", "XmasSpack");
        game.SetLiveValue("Hunter Pack", "packID", "HunterPack3");
        game.Step();
        GameStateManager.ReloadGame();
        game.Play(seconds: 5);
        Assert.Equal(("xmasspack", "hunterpack3"), (Store.GetXMassOffer()?.storeProductId, Store.GetStarterPackOffer()?.storeProductId));
    }

    [Fact]
    public void Progress_alone_triggers_offers_also_for_a_newcomer_with_an_empty_purse()
    {
        Arrives(Unasked(A.Player(bounty: 13)));
        game.Store.Tokens = 0;
        PlayWithTaps(seconds: 20);
        Assert.Equal("hunterpack5", Scene.currentOfferWindow!.productKey);

        while (Scene.ModalWindowActive()) game.Back();
        Arena.tournamentsPlayed = 7;
        // PlayWithTaps returns at once while an offer window is alive, so the first offer had to
        // be closed before this call. Seven tournaments are the arena offer's threshold.
        PlayWithTaps(seconds: 20);
        Assert.Equal("specialoffer2", Scene.currentOfferWindow!.productKey);
    }

    [Fact]
    public void Buying_closes_its_window_without_a_hint()
    {
        Arrives(Unasked(A.Player(bounty: 13)));
        game.PlayUntil(() => Scene.currentOfferWindow.IsAlive());
        game.Play(seconds: 1);
        game.SetLiveValue("Christmas Pack", "enabled", false);
        Press("Buy the offer");
        Pay();
        Reads("VIP level 4");
        Press("OK");
        // Only active windows count; the list itself may still hold closed ones.
        Assert.Empty(Scene.modalWindowList.Where(window => window.IsModalWindowActive()).ToArray());
        Assert.True(Inventory.PremiumDamageBoostActive);
    }

    /// <summary>
    /// The number is the tier of the extra armor and weapon in the pack, and the word is the middle
    /// of its text keys: "offertier3" brings Extra Armor 4 and shows OFFER_TIER3_TITLE.
    /// </summary>
    [Theory]
    [InlineData("specialoffer2", 2, "ARENA")]
    [InlineData("offertier2", 3, "TIER2")]
    [InlineData("offertier3", 4, "TIER3")]
    [InlineData("offertier4", 5, "TIER4")]
    [InlineData("xmasspack", 6, "XMAS")]
    public void Each_offer_is_bought_in_the_store_and_outlasts_a_kill(string key, int gear, string words)
    {
        Arrives(A.Player(level: 30).With(() => Store.GetOffer(key)!.Activate()));
        var (price, points) = (Store.GetInAppPurchaseForKey(key).price, Store.GetVipPointsAmountForCreditsPack(key));
        Visit<SpecialOffersPanel>();
        Press($"Buy {key}");
        Reads(Locale.GetString($"OFFER_{words}_TITLE"), Locale.GetString($"OFFER_{words}_TEXT"));
        Press("Buy the offer");
        Pay();
        // No save is requested before the kill, so the purchase itself must have stored all that
        // is asserted below.
        KillAndRestart();

        Assert.Equal((500 - (int)price, (long)points, false), (game.Store.Tokens, Vip.currentVipPoints, Store.GetOffer(key)!.IsActive()));
        Assert.True(Owns($"Extra Armor {gear}") && Owns($"Extra Weapon {gear}"));
        // Exactly one of the five extras may be owned. For gear 3 the expected row is false, true,
        // false, false, false, so a pack that also gave another pack's extra would fail.
        Assert.Equal(
            [gear == 2, gear == 3, gear == 4, gear == 5, gear == 6],
            [
                Owns("arena_dmg_artefact"), Inventory.PremiumDamageBoostActive2, Inventory.PremiumDamageBoostActive3,
                Inventory.PremiumDamageBoostActive4, Owns("Extra Pet 5"),
            ]);

        static bool Owns(string id) => Inventory.GetInventoryItem(id)!.IsUnlocked;
    }

    [Fact]
    public void An_offer_that_the_player_opens_listens_at_once()
    {
        Arrives(A.Player(level: 30).With(() => Store.GetOffer("offertier2")!.Activate()));
        Visit<SpecialOffersPanel>();
        game.Tap("Buy offertier2");
        game.Play(seconds: .3);
        game.Tap(Scene.currentOfferWindow!.Object.FindBelow<Window>()!.CloseButton);
        game.Play(seconds: .3);
        Assert.False(Scene.currentOfferWindow!.IsModalWindowActive());
    }

    [Fact]
    public void An_offer_that_began_while_the_clock_was_ahead_runs_its_length_and_no_longer()
    {
        Arrives(A.Player(level: 5).With(() => Store.GetStarterPackOffer()!.Activate()));
        Visit<SpecialOffersPanel>();
        // Measured against a fixed end date, the offer would now have some 300 days left. It must
        // count its 48 hours from here instead, so that 47 hours later less than one remains.
        MoveClock(TimeSpan.FromDays(-300));
        MoveClock(TimeSpan.FromHours(47));
        Assert.True(game.Sees("00:59:5"));
    }

    [Fact]
    public void Each_offer_waits_for_its_point_of_progress()
    {
        Arrives(Unasked(A.Player(bounty: 12)));
        Scene.Enabled = false;
        Arena.tournamentsPlayed = 6;
        Array.Fill(Inventory.maxUnlockedTiers, 2);
        var armours = Inventory.armors.Where(item => item is { tier: 2, premium: false }).Take(2).ToArray();
        foreach (var weapon in Inventory.weapons.Where(item => item is { tier: 2, premium: false }).Take(2)) weapon.IsUnlocked = true;
        Assert.False(Store.CheckStarterOffer() || Store.CheckArenaOffer() || Store.CheckXMassOffer());
        armours[0].IsUnlocked = true;
        // Three of the four tier 2 items are unlocked, both weapons and one armour, and that is
        // not enough.
        Assert.False(Store.CheckTierOffer(2));

        (armours[1].IsUnlocked, Arena.tournamentsPlayed) = (true, 7);
        Assert.True(Store.CheckTierOffer(2) && Store.CheckArenaOffer());
        // A check that succeeds starts its offer, so the same call returns false the second time.
        // Don't repeat such a call as if it only read a state.
        Assert.False(Store.CheckTierOffer(2) || Store.CheckTierOffer(3) || Store.CheckXMassOffer());
        clock.Advance(TimeSpan.FromHours(48));
        Assert.True(Store.CheckXMassOffer());
    }

    [Fact]
    public void An_offer_does_not_open_if_a_part_of_it_is_owned_and_a_wrong_pack_id_falls_back()
    {
        Arrives(Unasked(A.Player(bounty: 13, items: [("Extra Armor 1", 1)])));
        game.SetLiveValue("Hunter Pack", "packID", "no_such_pack");
        game.Play(seconds: 8);
        // The unknown id falls back to specialoffer1, and owning Extra Armor 1 alone marks that
        // whole offer as purchased.
        Assert.Equal(("specialoffer1", true), (Store.GetStarterPackKey(), Store.GetStarterPackOffer()!.purchased));
        Assert.Null(Scene.currentOfferWindow);
    }

    /// <summary>Taps the monster, and closes every window that opens, until an offer appears or the time is up.</summary>
    void PlayWithTaps(int seconds)
    {
        // The condition is tested after the two seconds of play and before the next Back, so an
        // offer window that has just opened ends the loop instead of being closed.
        for (var end = Time.Now + seconds; Time.Now < end && !Scene.currentOfferWindow.IsAlive(); game.Play(seconds: 2))
            if (Scene.ModalWindowActive()) game.Back();
            else game.Tap(Scene.monsterPosition.Position);
    }

    /// <summary>
    /// Clears the mark that an offer's prompt was shown, for every offer, as part of the player's
    /// description. Tests that activate an offer themselves do without it.
    /// </summary>
    static DescribedPlayer Unasked(DescribedPlayer player) => player.With(() =>
    {
        foreach (var offer in Store.specialOffers.Values) offer.promptShown = false;
    });
}
