namespace Vorniks.Tests;

public sealed class GiftTests : GuildTest
{
    static long Chests => Inventory.mysteryChestNumber;

    [Fact]
    public void A_gift_bundle_is_paid_by_the_giver_and_received_by_both()
    {
        Veteran(credits: 2000).PlaysInGuild(game);
        using var bo = Mate();
        Buy("Buy 5");
        Assert.Equal((0, true), (Credits, Scene.openMysteryChestScreen.IsModalWindowActive()));

        bo.PlayUntil(() => Home.pendingGifts.Count == 1, atMostSeconds: 21);
        GuildScreen.Spawn(Home);
        bo.Play(seconds: .5);
        Assert.True(bo.Sees("Ann has a present for everyone: 5X"));
        bo.TapAndWait("OK");
        Assert.True(bo.Sees("From Ann"));

        // Closing or refreshing the list neither loses the gift nor shows it again.
        var release = Server.Hold("guilds/gifts/spend");
        Guilds.StartRoutine(Guilds.GetGifts());
        bo.Tap("Unwrap");
        bo.Back();
        release();
        bo.Step(2);
        Assert.True(Scene.openMysteryChestScreen.IsModalWindowActive());
        Assert.Empty(Home.pendingGifts);
    }

    [Theory]
    [InlineData(false, 1000, 0)]
    [InlineData(true, 500, 1)]
    public void A_gift_whose_answer_is_lost_is_settled_once(bool arrives, double credits, long chests)
    {
        Veteran().PlaysInGuild(game);
        Server.Fail("guilds/gifts/create", arrives: arrives);
        Buy("Buy 1");
        Assert.Equal((true, credits, chests), (game.Sees("The parcel came back"), Credits, Chests));
        RestartAndLogIn();
        Assert.Equal((credits, chests), (Credits, Chests));
    }

    [Theory]
    [InlineData("answered", 10)]
    [InlineData("killed", 10)]
    [InlineData("killed, and he spends before he is signed in again", -440)]
    public void A_gift_costs_its_price_whatever_is_bought_while_it_is_on_its_way(string fate, double creditsLeft)
    {
        Veteran(credits: 600).PlaysInGuild(game);
        var release = Server.Hold("guilds/gifts/create");
        Buy("Buy 1");
        Assert.Equal((false, true), (Spend(450), Spend(90)));
        Saves.SaveToFile(false);
        if (fate != "answered")
        {
            Server.Fail("guilds/gifts/receipts");
            RestartAndLogIn();
            if (creditsLeft < 0) Assert.True(Spend(450));
            Server.Forget("guilds/gifts/receipts");
            Refresh();
        }
        release();
        game.Step(3);
        Assert.Equal((creditsLeft, 1), (Credits, Chests));
        RestartAndLogIn();
        // The content of the chest on the screen has been handed over.
        Assert.Equal((creditsLeft, fate == "answered" ? 0 : 1), (Credits, Chests));

        static bool Spend(double price) => StoreManager.Spend(price, "chest", "test", () => { });
    }

    [Fact]
    public void A_gift_costs_the_whole_credits_that_its_button_names()
    {
        Veteran(credits: 249).PlaysInGuild(game);
        game.SetLiveValue("Store Parameters", "gift_mystery_price", 249.9);
        Buy("Buy 1");
        Assert.Equal((0, 1), (Credits, Chests));
        RestartAndLogIn();
        Assert.Equal(0, Credits);
    }

    [Fact]
    public void A_gift_that_was_paid_is_not_charged_again_after_a_restart()
    {
        Veteran().PlaysInGuild(game);
        Buy("Buy 1");
        RestartAndLogIn();
        Assert.Equal((500, 1), (Credits, Guilds.issuedGifts.Count));
    }

    [Theory]
    [InlineData(499, 0, "Not enough")]
    [InlineData(500, 49_501, "more than you may give")]
    public void A_gift_that_the_player_cannot_afford_is_not_sent(double credits, double given, string told)
    {
        Veteran(credits: credits).PlaysInGuild(game);
        Guilds.issuedGifts.Add(new() { issued = Clock.Now, price = given });
        Buy("Buy 1");
        Assert.Equal((true, 0), (game.Sees(told), Server.Calls("guilds/gifts/create").Count));
    }

    [Fact]
    public void Only_the_last_ten_days_count_against_the_budget()
    {
        StartWithoutGuild();
        Guilds.issuedGifts.Add(new() { issued = Clock.Now.AddDays(-3), price = 30_000 });
        Guilds.issuedGifts.Add(new() { issued = Clock.Now.AddDays(-12), price = 15_000 });
        Assert.Equal((true, false), (Guilds.CheckGiftingBudget(20_000), Guilds.CheckGiftingBudget(20_001)));
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(8, true)]
    public void Gifts_cannot_be_given_for_a_while_after_leaving_the_cloud_save(int daysAgo, bool isOffered)
    {
        Veteran().PlaysInGuild(game);
        Cloud.lastLogout = Clock.Now.AddDays(-daysAgo);
        new GuildGiftsPanel().OnGiftPressed(0);
        Tap();
        Assert.Equal((isOffered, !isOffered), (game.Sees("Buy 5"), game.Sees("Cloud save went off")));
    }

    // The giver gets a chest, too. It always holds a gem here, because other contents could change the giver's credits.
    void Buy(string button)
    {
        Assert.True(Bonuses.chestItemChances["mysteryChestItem_3"].GuaranteeBonus(BonusType.Gem, 1));
        new GuildGiftsPanel().OnGiftPressed(2);
        Tap(button);
    }
}
