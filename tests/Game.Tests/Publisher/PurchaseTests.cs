/*
 * Checks purchases that are paid with tokens from a local purse: prices, payment, delivery,
 * failure, the daily tokens and a damaged purse file. A test starts a purchase, pays or cancels it
 * through the game, and compares the tokens, the pending purchases and what the handlers have
 * collected. Handlers do not outlive a Kill, so a test calls OpenStore again after it, or starts a
 * described player when the game itself has to grant the credits. The two lists belong to the test
 * and not to the process, so they keep adding up over restarts.
 */
namespace Vorniks.Tests;

public sealed class PurchaseTests : PublisherTest
{
    readonly List<Product> bought = [];
    readonly List<string> failures = [];

    public PurchaseTests()
    {
        OpenStore();
        // Five tokens pay for creditpack0, which costs 2, but not for creditpack5, which costs
        // 100.
        game.Store.Tokens = 5;
    }

    [Fact]
    public void Prices_are_tokens_and_follow_the_language()
    {
        Assert.Equal([("2 tokens", 2m, "XTS"), ("100 tokens", 100m, "XTS")],
            Sdk.ListAvailableProducts()!.Select(product => (product.PriceText, product.Price, product.IsoCurrencyCode)));
        game.Speak("fr_FR");
        Assert.Equal("Carte solitaire", Sdk.ListAvailableProducts()![0].Title);
    }

    /// <summary>
    /// The price is 2 tokens, so a purse of 2 is the last one that is enough and a purse of 1 the
    /// first that is short.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(1, true)]
    public void A_purse_that_holds_the_very_price_is_not_called_short(int tokens, bool isShort)
    {
        game.Store.Tokens = tokens;
        Sdk.PurchaseProduct("creditpack0");
        game.Play(seconds: 1);
        Assert.Equal((true, isShort), (game.Sees("In your purse"), game.Sees(" short.")));
    }

    [Fact]
    public void What_is_paid_comes_again_after_every_crash_until_it_is_confirmed()
    {
        Sdk.PurchaseProduct("creditpack0", note: "bundle 7");
        game.Pay();
        Kill();
        OpenStore();
        // One delivery before the crash and one after it, while the price is taken only once: 5 -
        // 2 = 3 tokens.
        Assert.Equal(2, bought.Count);
        Assert.Equal(bought[0], bought[1]);
        Assert.Equal(("creditpack0", "bundle 7", 3), (bought[1].Id, bought[1].Note, game.Store.Tokens));

        Sdk.ConfirmPendingPurchase(bought[1]);
        Kill();
        OpenStore();
        Assert.Equal((2, 3), (bought.Count, game.Store.Tokens));
    }

    [Fact]
    public void A_game_that_dies_between_payment_and_grant_gets_its_credits_at_the_next_start()
    {
        Kill();
        Start(A.Player());
        game.Store.Tokens = 5;
        Store.LaunchInAppPurchaseWithKey("creditpack0", "");
        game.Play(seconds: 1);
        game.Tap("Pay");
        // Stops at the moment when the payment is written down and the credits are not yet
        // granted, which the next assertion confirms.
        game.PlayUntil(() => game.Store.PendingPurchases == 1);
        Assert.Equal(0, Inventory.totalCredits.Get());
        Kill();
        Start(A.Player());
        game.Play(seconds: 1);
        Assert.Equal((150, 3, 0), (Inventory.totalCredits.Get(), game.Store.Tokens, game.Store.PendingPurchases));
    }

    [Fact]
    public void Nothing_is_delivered_while_the_game_loads_and_a_grant_that_fails_stays_pending()
    {
        // Added after bought.Add, so the delivery is still noted in the list before this handler
        // throws.
        KestruneSDK.OnProductPurchaseSuccess += _ => throw new IOException("The disk is full.");
        game.World.IsLoading = true;
        Sdk.PurchaseProduct("creditpack0");
        game.Pay();
        Assert.Empty(bought);

        game.World.IsLoading = false;
        game.Play(seconds: 2);
        Assert.Single(bought);
        Assert.Contains("stays pending", Assert.Single(game.TakeErrors()));
        Assert.Equal(1, game.Store.PendingPurchases);
    }

    [Fact]
    public void Every_failure_has_its_reason_is_tracked_and_costs_nothing()
    {
        Sdk.PurchaseProduct("creditpack5", null, "main_iap_store", isFeatured: true);
        game.Pay();
        var declined = tracked[0].Record;
        // The sku is the product's name in the store, "pack.5", and not the id with which it was
        // bought.
        Assert.Equal(("pack.5", "main_iap_store", true, 100m),
            (declined["iap_sku"], declined["iap_offer_id"], declined["iap_is_featured"], declined["iap_price_raw"]));

        Sdk.PurchaseProduct("unknown");
        Sdk.PurchaseProduct("creditpack0");
        // The first purchase is still waiting for its answer, so this second one fails at once;
        // the cancellation then ends the first, which gives the order of the last two failures.
        Sdk.PurchaseProduct("creditpack0");
        game.CancelPurchase();

        Assert.Equal(["paymentdeclined", "productunavailable", "existingpurchasepending", "usercancelled"], failures);
        Assert.Equal(failures, tracked.Select(one => one.Record["error_message"] as string));
        Assert.Equal((5, 0), (game.Store.Tokens, bought.Count));
    }

    [Fact]
    public void A_payment_that_cannot_be_written_down_is_not_taken()
    {
        File.Delete(PathOf("purse.json"));
        // A folder in the place of the file makes it impossible to write the purse.
        Directory.CreateDirectory(PathOf("purse.json"));
        Sdk.PurchaseProduct("creditpack0");
        game.Pay();
        Assert.Equal(["purchasingunavailable"], failures);
        Assert.Equal((5, 0, 0), (game.Store.Tokens, game.Store.PendingPurchases, bought.Count));
    }

    [Fact]
    public void Each_day_of_play_brings_two_tokens_and_absence_none()
    {
        // The 5 tokens from the constructor are not in the purse after the first restart, so the
        // count begins at 0. One day brings 2, thirty days away bring only 2 more, ten days back
        // bring nothing, and the day after that brings 2 again.
        Assert.Equal([0, 2, 2, 4, 4, 6], new[] { 0, 1, 0, 30, -10, 1 }.Select(days =>
        {
            game.Clock.Advance(TimeSpan.FromDays(days));
            Kill();
            OpenStore();
            return game.Store.Tokens;
        }));
        game.Leave(TimeSpan.FromDays(1));
        // No restart here: the new day must also be noticed by a running game, within 61 seconds.
        game.Play(seconds: 61);
        Assert.Equal(8, game.Store.Tokens);
    }

    [Fact]
    public void Moving_the_date_to_and_fro_brings_a_day_only_once()
    {
        // Counted from the first day, the dates are 1, 0, 1, 0 and 2, so only the first visit to
        // day 1 and the visit to day 2 bring tokens.
        Assert.Equal([2, 2, 2, 2, 4], new[] { 1, -1, 1, -1, 2 }.Select(days =>
        {
            game.Clock.UtcNow += TimeSpan.FromDays(days);
            Kill();
            OpenStore();
            return game.Store.Tokens;
        }));
    }

    /// <summary>
    /// Text that breaks off gives nothing, not even its readable 492. A wrong token count alone
    /// still leaves the pending purchase to be delivered, and tokens without the other members are
    /// kept, though the file is set aside all the same.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0)]
    [InlineData("\0\0\0", 0, 0)]
    [InlineData("{\"tokens\":492,\"day\":740041,\"pen", 0, 0)]
    [InlineData("{\"tokens\":\"4x2\",\"pending\":[{\"product\":\"creditpack0\",\"transaction\":\"t1\"}]}", 0, 1)]
    [InlineData("{\"tokens\":492}", 492, 0)]
    public void A_damaged_purse_is_kept_aside_and_the_player_is_told(string content, int tokens, int bought)
    {
        Kill();
        File.WriteAllText(PathOf("purse.json"), content);
        Start(A.Player());
        game.Play(seconds: 3);
        if (bought > 0) game.Tap("OK");
        game.PlayUntil(() => game.Sees("Your purse got a dent"), atMostSeconds: 5);
        Assert.Equal((tokens, content), (game.Store.Tokens, PlayerFiles.ReadText("kept-aside/purse.json-1")));
        Assert.Equal(bought * 150, Inventory.totalCredits.Get());

        game.Clock.Advance(TimeSpan.FromDays(1));
        Kill();
        OpenStore();
        Assert.Equal(tokens + 2, game.Store.Tokens);
    }

    [Fact]
    public void A_store_without_any_of_the_products_does_not_open()
    {
        Kill();
        StartSdk();
        KestruneSDK.OnPurchasingInitializeFailure += failures.Add;
        // After the Kill only the failure to open is listened to, so the purchase below must not
        // report it a second time.
        Sdk.InitPurchasing([new("unknown", "", "", ProductType.Consumable)]);
        game.Step(2);
        Sdk.PurchaseProduct("unknown");
        game.Step(2);
        Assert.Equal(["NoProductsAvailable"], failures);
        Assert.Null(Sdk.ListAvailableProducts());
    }

    /// <summary>
    /// Handlers are added before InitPurchasing, because purchases left pending by an earlier
    /// process are delivered while the store opens, within the five steps.
    /// </summary>
    void OpenStore()
    {
        StartSdk();
        KestruneSDK.OnProductPurchaseSuccess += bought.Add;
        KestruneSDK.OnProductPurchaseFailed += (_, reason) => failures.Add(reason);
        Sdk.InitPurchasing(
            [new("creditpack0", "pack.0", "", ProductType.Consumable), new("creditpack5", "pack.5", "", ProductType.Consumable)]);
        game.Step(5);
    }
}
