namespace Vorniks.Balance;

// Visits to the store, and videos that are watched for a reward.
partial class SimulatedPlayer
{
    void VisitStore()
    {
        WatchDailyVideos();
        if (habits.SpendsTokens) BuyProducts();
        if (habits.SpendsCredits) SpendCredits();
        OpenChests();
        Tinker();
    }

    void OpenChests()
    {
        AnswerWindows();
        Tutorials.HideNewBundlePrompt();
        StoreChests.OpenTutorialChest();
        AnswerWindows();
        while (StoreChests.OpenGoldChest()) Spend(SecondsPerPress);
        while (StoreChests.AnyWaiting)
        {
            StoreChests.OpenWaiting();
            AnswerWindows();
        }
    }

    void WatchDailyVideos()
    {
        if (!habits.WatchesVideos || !Game.IsFeatureUnlocked("dailyAds") || !DailyAds.IsAdReady()) return;
        Scene.OnDailyAdsButton();
        while (DailyAds.IsAdReady())
        {
            Spend(SecondsBetweenTaps);
            while (OpenWindow() is { } window && window != Scene.dailyAdsWindow) Answer(window);
            if (Vip.SkipAdsPermanent()) Scene.dailyAdsWindow.OnCollect();
            else WatchVideo(Scene.dailyAdsWindow.OnWatchAd);
        }
        AnswerWindows();
    }

    void WatchVideo(Action ask)
    {
        ask();
        game.WatchVideo();
    }

    // Buys a lasting boost from the daily specials. If they have none that the player can afford, the player pays for new specials, but
    // keeps enough credits for the cheapest boost. Chests are bought only when no lasting boosts are left.
    void SpendCredits()
    {
        var specials = Store.dailySpecials;
        var prices = specials.GetProgressionOfferList().Where(IsLasting).Select(boost => specials.GetCostForBonusType(boost, item: null));
        var cheapest = prices.DefaultIfEmpty(double.PositiveInfinity).Min();
        while (!BuyLastingBoost(specials) && Inventory.totalCredits >= cheapest + specials.offerRefreshCreditCost)
        {
            Spend(SecondsToRead);
            specials.BuyNewOffers();
        }
        var chests = Store.GetChestOffer(BonusType.LegendaryChest, bundle: true);
        if (double.IsInfinity(cheapest) && Inventory.totalCredits >= (double)chests.Price)
            Store.BuyChests(BonusType.LegendaryChest, bundle: true, chests);
    }

    bool BuyLastingBoost(DailySpecialsManager specials)
    {
        for (var slot = 0; slot < specials.offerCount; slot++)
        {
            if (specials.GetOffer(slot) is not { } offer || !IsLasting(offer.bonusType)) continue;
            if (specials.IsSold(slot) || specials.GetOfferPrice(slot) > Inventory.totalCredits) continue;
            Spend(SecondsToOpenAndClose + SecondsToRead);
            specials.BuyOffer(slot, specials.GetOfferPrice(slot));
            Note(Happening.LastingBoost, $"{offer.bonusType}");
            return true;
        }
        return false;
    }

    static bool IsLasting(BonusType type) => type is BonusType.DamageBoost or (>= BonusType.DamageBoost4x and <= BonusType.LifeBoost8x);

    // Buys the special offers, because they double the player's damage, and the monthly card, because it gives the most credits per token.
    void BuyProducts()
    {
        foreach (var offer in Store.GetOffersOnSale().ToList()) Buy(offer.storeProductId);
        if (Store.DaysLeftFromMonthlyCard() < 1) Buy(Store.GetMonthlyCardKey());
        if (Store.FreeCreditsAvailable) Store.CollectDailyCredits();
    }

    void Buy(string product)
    {
        if ((decimal)Store.GetInAppPurchaseForKey(product).price > game.Store.Tokens) return;
        Store.LaunchInAppPurchaseWithKey(product);
        game.Pay();
        Spend(SecondsToRead);
        AnswerWindows();
        Note(Happening.Product, product);
    }
}
