/*
 * Buys with real money through the store of the headless game and upsets the purchase at different
 * moments. LaunchInAppPurchaseWithKey or a buy button opens the purchase, and Pay completes it.
 * The tests then compare the tokens spent, the purchases still pending and the goods in the
 * player's hands. A purchase may stop being pending only once it is saved, so several tests
 * restart the game before they count.
 */
namespace Vorniks.Tests;

/// <summary>Checks that the player gets everything that was paid for, exactly once.</summary>
public sealed class RealMoneyTests : ShopTest
{
    const string BundleId = "starter";

    /// <summary>
    /// Pairs six products with eight mishaps, which makes 48 cases.
    /// </summary>
    public static IEnumerable<object[]> ProductsAndMishaps =>
        from key in new[] { "creditpack2", "creditpack2_20", "monthlycard_20", "hunterpack5", "eventbundle_t5", "weapontier1" }
        from mishap in new[] { "none", "double click", "cancel", "decline", "kill", "reload", "delivered twice", "sale ends" }
        select new[] { key, mishap };

    [Theory]
    [MemberData(nameof(ProductsAndMishaps))]
    public void Whatever_happens_the_player_has_either_the_money_or_the_goods(string key, string mishap)
    {
        Arrives(A.Player(level: 30).With(() => Store.GetStarterPackOffer()!.Activate()));
        var (bundleId, price) = (key == "eventbundle_t5" ? BundleId : "", Store.GetInAppPurchaseForKey(key).price);
        var points = Store.GetVipPointsAmountForCreditsPack(key, bundleId);
        Product? delivered = null;
        // Kept so that the same purchase can be delivered again after the restart.
        KestruneSDK.OnProductPurchaseSuccess += product => delivered = product;
        if (mishap == "decline") game.Store.Tokens = 0;
        // Gives the restart a save from before the purchase. The test does not save again, so the
        // game itself must keep what was bought.
        Saves.SaveToFile(false);

        Store.LaunchInAppPurchaseWithKey(key, bundleId);
        if (mishap == "double click") Store.LaunchInAppPurchaseWithKey(key, bundleId);
        game.Play(seconds: 1);
        // The cleanup comes while the purchase is open and unpaid, so the payment below arrives
        // after it.
        if (mishap is "kill" or "reload") Store.CleanupForCloudSaveLoad();
        // Long enough for the sale and the bundle to end between the order and the payment.
        if (mishap == "sale ends") MoveClock(TimeSpan.FromDays(400));
        var tokens = game.Store.Tokens;
        if (mishap == "cancel") game.CancelPurchase();
        else game.Pay();
        game.Play(seconds: 1);
        if (mishap == "reload")
        {
            GameStateManager.ReloadGame();
            game.Play(seconds: 5);
        }

        var isPaid = mishap is not ("cancel" or "decline");
        Assert.Equal((isPaid ? price : 0, mishap == "decline"), (tokens - game.Store.Tokens, game.Sees("Nothing was taken")));
        if (mishap == "cancel") Assert.False(Scene.ModalWindowActive());
        if (mishap != "kill") Assert.False(Scene.creditsPurchaseWindow.IsModalWindowActive());
        KillAndRestart();
        if (mishap == "delivered twice") ((IStoreListener)KestruneSDK.Instance).ProcessPurchase(delivered!);

        // Cancelled and declined purchases leave no trace. In the other cases one set of goods is
        // there after the restart, even if the product was delivered twice.
        Assert.Equal(isPaid ? (1, points, true) : (0, 0, false), (TimesReceived(key), Vip.currentVipPoints, Store.atLeastOnePurchaseMade));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_that_the_disk_refuses_stays_pending_and_is_received_once(bool isSavedLater)
    {
        Arrives(A.Player(level: 30));
        Saves.SaveAndWait();
        var free = Enumerable.Range(0, GameSaveRoller.maxSaves).Select(GameSaveRoller.GetSavePath).Where(path => !File.Exists(path));
        // A directory in the place of each free save path stops a file from being written there.
        // ToList matters, because the query creates nothing until it is run.
        var blocked = free.Select(Directory.CreateDirectory).ToList();

        Store.LaunchInAppPurchaseWithKey("creditpack2");
        Pay();
        // The credits are in the purse but not on disk, so the purchase has to stay pending.
        Assert.Equal((1200, 1), (Credits, game.Store.PendingPurchases));
        game.TakeErrors();

        blocked.ForEach(slot => slot.Delete());
        if (isSavedLater) Assert.True(Saves.SaveAndWait());
        // If a save has succeeded, the credits come from it. If not, the purchase still pending
        // delivers them again. Both ways end at 1200.
        KillAndRestart();
        Assert.Equal((1200, 0), (Credits, game.Store.PendingPurchases));
    }

    [Fact]
    public void A_purchase_that_arrives_while_the_evolution_holds_back_the_save_is_not_lost()
    {
        Arrives(A.Player(level: 30));
        Saves.SaveAndWait();
        Store.LaunchInAppPurchaseWithKey("creditpack2");
        game.Play(seconds: 1);
        Game.ResetGameBeforeStageRestart();
        // Puts the game in the middle of an evolution, where the credits arrive but the save has
        // to wait.
        Game.prestigeCharacter!.Spawn();
        game.Pay();
        game.PlayUntil(() => Credits == 1200, atMostSeconds: 2);
        Assert.Equal(1, game.Store.PendingPurchases);

        KillAndRestart();
        Assert.Equal((1200, 0), (Credits, game.Store.PendingPurchases));
    }

    [Fact]
    public void A_promotion_sells_each_pack_once_and_ends_before_the_players_eyes()
    {
        Arrives(A.Player(level: 5));
        game.SetLiveValue("Credit Packs", "creditpack1", 523);
        game.SetLiveValue("Credit Packs Offers", "ends", "2027_03_01_14_00_00");
        // An unknown product spoils only its own pack: its -20% is missing below while the other
        // discounts stand.
        game.SetLiveValue("Credit Packs Offers", "creditpack2", "no_such_product");
        Visit<CreditsPanel>();
        Reads("523", "500 VIP points", "-40%", "-50%", Store.PriceText("creditpack1_40"), "Sale ends in");
        Assert.False(game.Sees("-20%"));

        Press("Buy creditpack1");
        Pay();
        Press("OK");
        Assert.Equal((500, false), (Credits, game.Sees("-40%")));

        // Passes the end of the sale while the panel is open, so the labels have to go without a
        // new visit.
        MoveClock(TimeSpan.FromHours(2));
        Assert.False(game.Sees("-50%") || game.Sees("Sale ends in"));
    }

    [Fact]
    public void The_till_names_the_credits_that_arrive()
    {
        Arrives(A.Player(level: 5).With(() => Vip.currentVipPoints = 1500));
        Visit<CreditsPanel>();
        Press("Buy creditpack1");
        Assert.True(game.Sees("525 credits. Pick a card."));
        Pay();
        Assert.Equal(525, Credits);
    }

    [Fact]
    public void The_till_names_the_bundle_though_others_are_the_same_product()
    {
        Arrives(A.Player(level: 5));
        // The starter bundle is sold under the same product key, so the name must come from the
        // bundle that was passed in.
        Store.BuyBundle(DefineBundle(("sku", "eventbundle_t5"))!);
        game.Play(seconds: 1);
        Reads("Toolbox");
    }

    [Fact]
    public void A_bundle_that_is_sold_as_a_credit_pack_grants_the_bundle()
    {
        Arrives(A.Player(level: 5));
        Store.BuyBundle(DefineBundle(("sku", "creditpack0"))!);
        Pay();
        // The key alone would grant credits. The 7 shards and 6 VIP points are those of the
        // bundle.
        Assert.Equal((0, 7, 6), (Credits, Inventory.TotalShards, Vip.currentVipPoints));
    }

    [Fact]
    public void An_offer_of_which_a_part_is_owned_gives_the_rest_and_no_VIP_points()
    {
        Arrives(A.Player(level: 5, items: [("Extra Armor 1", 3)]));
        Store.LaunchInAppPurchaseWithKey("hunterpack5");
        Pay();
        Assert.Equal((1, 0), (TimesReceived("hunterpack5"), Vip.currentVipPoints));
    }

    [Fact]
    public void Offline_nothing_is_begun()
    {
        Arrives(A.Player(level: 5));
        Device.IsReachable = false;
        Visit<CreditsPanel>();
        Press("Buy creditpack0");
        Reads(Locale.GetString("CONNECTION_ERROR"));
        Assert.False(Scene.creditsPurchaseWindow.IsModalWindowActive());
    }

    /// <summary>
    /// Reads the number of deliveries from what the player holds. Credits are a double, so 2400 for
    /// a pack of 1200 counts as 2 and a partial grant gives a fraction; neither passes for 1.
    /// </summary>
    static double TimesReceived(string key) => key switch
    {
        "monthlycard_20" => Store.DaysLeftFromMonthlyCard() == 30 && Credits == 0 ? 1 : 0,
        "hunterpack5" => Inventory.PremiumDamageBoostActive ? Copies("Extra Weapon 1") : 0,
        "weapontier1" => Copies("Extra Weapon 1"),
        "eventbundle_t5" => Credits / 1500,
        _ => Credits / 1200,
    };

    /// <summary>
    /// The first copy unlocks the item and later ones count as duplicates, so two duplicates mean
    /// three copies. A locked or unknown item gives 0.
    /// </summary>
    static int Copies(string id) => Inventory.GetInventoryEquipment(id) is { IsUnlocked: true } item ? 1 + item.duplicates : 0;
}
