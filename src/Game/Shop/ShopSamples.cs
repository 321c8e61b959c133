/*
 * Sets up states of the shop and its windows, one or more samples per method. Samples of the store
 * describe a player and pass through Visit, which opens the store and taps the shortcut of a
 * section. Most others start from AtVip, which starts a game with given VIP points and returns the
 * scene whose window is then opened. The state has to be prepared before the screen that shows it,
 * so the order of calls matters in both ways.
 */
namespace Vorniks;

static class ShopSamples
{
    /// <summary>
    /// The second argument arrives as the section parameter. It is a class name because Visit
    /// builds the name of the shortcut button from it.
    /// </summary>
    [Sample("Store: offers", nameof(SpecialOffersPanel))]
    [Sample("Store: chests", nameof(ChestsPanel))]
    [Sample("Store: credits", nameof(CreditsPanel))]
    [Sample("Store: VIP", nameof(VIPPanel))]
    [Sample("Store: specials", nameof(DailySpecialsPanel))]
    static void Typical(Headless game, string section) => Visit(game, section, A.Player(level: 40, credits: 420).With(() =>
    {
        (Vip.currentVipPoints, Bonuses.freeChestAvailable) = (63, true);
        Store.GetStarterPackOffer()!.Activate();
    }));

    [Sample("Store: a crate of gold is opened")]
    static void Coins(Headless game)
    {
        // Two gold chests in stock make the gold row show its open button in place of the price.
        Visit(game, nameof(ChestsPanel), A.Player(level: 40).With(() => Inventory.goldChestNumber = 2));
        game.Tap("Open");
    }

    [Sample("Store: newcomer", nameof(ChestsPanel))]
    static void Newcomer(Headless game, string section) => Visit(game, section, A.Player(level: 3));

    /// <summary>
    /// One state serves both samples: a card bought 11 days ago with its next credits due tomorrow,
    /// a running auto tap boost, expired bundles and collected specials.
    /// </summary>
    [Sample("Store: sold out, chests", nameof(ChestsPanel))]
    [Sample("Store: sold out, specials", nameof(DailySpecialsPanel))]
    static void SoldOut(Headless game, string section) => Visit(game, section, A.Player(level: 40).With(() =>
    {
        Inventory.ActivateAutoTapBoost(754);
        (Store.dateOfMonthlyCardPurchase, Store.freeCreditsDate) = (Clock.Today.AddDays(-11), Store.GetNextDayDate());
        foreach (var bundle in Bundles.bundles) bundle.isExpired = true;
        // New offers must be generated before they are marked, since generating replaces them.
        // Slots without an offer are skipped.
        Store.dailySpecials.GenerateOffers();
        foreach (var offer in Store.dailySpecials.offerBonusObjects) offer?.isCollected = true;
    }));

    [Sample("Store: extreme, offers", nameof(SpecialOffersPanel))]
    [Sample("Store: extreme, bundles", nameof(BundlePanelParent))]
    [Sample("Store: extreme, credits", nameof(CreditsPanel))]
    [Sample("Store: extreme, specials", nameof(DailySpecialsPanel))]
    static void Extreme(Headless game, string section)
    {
        // Very large values show whether the longest numbers still fit: 9,999,999 credits, 99,999
        // VIP points and gold of 1e90.
        var player = A.Player(level: 380, stage: 5, credits: 9_999_999, gold: 1e90).With(() =>
        {
            Vip.currentVipPoints = 99_999;
            (Inventory.arenaSilverChestNumber, Inventory.goldChestNumber) = (999, 99);
            Store.dateOfMonthlyCardPurchase = Store.freeCreditsDate = Clock.Today;
            foreach (var offer in Store.specialOffers.Values) offer.Activate();
        });
        Visit(game, section, player);
    }

    [Sample("Store: a bundle's question")]
    static void Question(Headless game)
    {
        Visit(game, nameof(BundlePanelParent), A.Player(level: 60, credits: 9000).With(() =>
        {
            foreach (var bundle in Bundles.bundles) bundle.isExpired = bundle.storeProductId != "";
        }));
        // Visit has already scrolled to the bundles. The tap opens the question, and half a second
        // more is played before the sample ends.
        game.Tap("Buy sock_drawer");
        game.Play(seconds: .5);
    }

    [Sample("Store: guild gifts")]
    static void Gifts(Headless game)
    {
        // The guild has to be there before the store opens: without one the section and its
        // shortcut are inactive. The player is already playing, so the shorter Visit is used.
        A.Player(level: 240, stage: 2, credits: 300).PlaysInGuild(game);
        Visit(game, nameof(GuildGiftsSection));
    }

    [Sample("Shop offer: starter", "hunterpack5")]
    [Sample("Shop offer: arena", "specialoffer2")]
    [Sample("Shop offer: tier 2", "offertier2")]
    [Sample("Shop offer: tier 3", "offertier3")]
    [Sample("Shop offer: tier 4", "offertier4")]
    [Sample("Shop offer: winter", "xmasspack")]
    static void Offer(Headless game, string key)
    {
        // The game must run before the offer is activated and its window shown. The key serves
        // twice, to find the offer and to choose the template, and it must name an existing offer.
        A.Player(level: 40).Plays(game);
        Store.GetOffer(key)!.Activate();
        Scene.ShowOfferWindow(key, OfferLook.Of(key).Template);
        game.Play(seconds: 1);
    }

    [Sample("Shop: purchase running")]
    static void Purchase() => AtVip(0).creditsPurchaseWindow.ShowForProduct("creditpack3_30");

    [Sample("Shop: not enough credits")]
    static void Poor() => AtVip(0).OfferCredits(() => { });

    [Sample("VIP: level up")]
    static void LevelUp()
    {
        // The points are set before the game starts and raised afterwards, so the rise happens in
        // a running scene.
        AtVip(149);
        Vip.IncrementVIPPoints();
    }

    [Sample("VIP: hint")]
    static void Hint() => AtVip(4).vipHintWindow.ShowForVipLevel(2);

    [Sample("VIP: how it works")]
    static void Info() => AtVip(0).vipInfoWindow.ShowWithDelegate(null);

    [Sample("Videos: daily, none watched", "0")]
    [Sample("Videos: daily, one watched", "1")]
    [Sample("Videos: daily, all watched", "3")]
    static void Daily(Headless game, string watched)
    {
        // The text is used as two numbers: for "3", the player gets 3 VIP points and three videos
        // are counted as watched. The loop comes before Show, so the window opens with the final
        // count.
        var scene = AtVip(int.Parse(watched));
        for (var video = 0; video < int.Parse(watched); video++) DailyAds.AdWatched();
        scene.dailyAdsWindow.Show();
        game.Play(seconds: 1);
    }

    [Sample("Videos: daily, VIP")]
    static void DailyVip() => AtVip(60_000).dailyAdsWindow.Show();

    [Sample("Videos: the alien's gift")]
    static void Gift() => AtVip(0).ShowAdPopup(new() { bonusType = BonusType.GoldBig, bonusNumber = 999.99e60 });

    [Sample("Videos: the alien's gift, VIP")]
    static void GiftVip()
    {
        var scene = AtVip(900);
        // Set after AtVip has started the game and before the popup is shown.
        Game.autoContinue = true;
        scene.ShowAdPopup(BonusObject.Spawn(BonusType.AutoFireCharge, 3));
    }

    /// <summary>
    /// Starts a level 40 player and plays half a second before handing out the scene. Callers must
    /// take the scene from here, since the game is started by this call.
    /// </summary>
    static GameplayScene AtVip(long points)
    {
        A.Player(level: 40).With(() => Vip.currentVipPoints = points).Plays();
        Sample.Game.Play(seconds: .5);
        return Scene;
    }

    /// <summary>
    /// Starts the described player's game first, then continues as the shorter overload does.
    /// </summary>
    static void Visit(Headless game, string section, DescribedPlayer player)
    {
        player.Plays(game);
        Visit(game, section);
    }

    /// <summary>
    /// The pauses keep the steps apart: the game settles, the store opens and builds its shortcuts,
    /// and only then can one be tapped. The last second leaves time for the list to glide to the
    /// section.
    /// </summary>
    static void Visit(Headless game, string section)
    {
        game.Play(seconds: .5);
        Scene.inventoryScreen.OnShowChestScreen();
        game.Play(seconds: .5);
        game.Tap($"To {section}");
        game.Play(seconds: 1);
    }
}
