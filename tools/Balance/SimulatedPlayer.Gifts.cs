using System.Text.Json;

namespace Vorniks.Balance;

// Free gifts, and what a newcomer buys with the credits and tokens that the game gives at first.
partial class SimulatedPlayer
{
    const double SecondsBetweenLooks = 60;

    /// <summary>From this bounty on, fights are hard enough for a newcomer to exchange all tokens and credits for gold.</summary>
    const int BountyThatHurts = 8;

    double nextLookAtGifts;

    void TakeGifts()
    {
        if (!habits.TakesGifts || Now < nextLookAtGifts || !IsInOwnRun || Opponent is { monsterType: MonsterType.Boss }) return;
        nextLookAtGifts = Now + SecondsBetweenLooks;
        TakeNews();
        // From the third stage on, the player buys no more bundles, but saves credits for lasting boosts.
        if (Game.evolutionStage <= 2)
            foreach (var bundle in Bundles.bundles.ToList()) TakeBundle(bundle);
        if (Game.BountyLevel >= BountyThatHurts && !known.Contains(MayEvolveOnce)) TurnAllIntoGold();
        WatchDailyVideos();
        HuntFugitive();
        OpenChests();
    }

    void TakeNews()
    {
        if (!Game.IsFeatureUnlocked("news") || !known.Add("gifts of the news")) return;
        using var feed = JsonDocument.Parse(File.ReadAllText(Path.Combine(WorldSetup.FindAssets(), "Services", "news.json")));
        foreach (var item in feed.RootElement.GetProperty("news").EnumerateArray())
        {
            Spend(SecondsToRead);
            if (item.TryGetProperty("action", out var action) && action.GetString() is ['d', 'l', 'i', 'n', 'k', ':', .. var gift])
                Scene.FollowDeepLink(gift);
        }
    }

    void TakeBundle(Bundle bundle)
    {
        var isForTokens = bundle.storeProductId != "";
        var price = isForTokens ? (double)Store.GetInAppPurchaseForKey(bundle.storeProductId).price : bundle.priceCredits;
        if (!bundle.IsActive() || price > (isForTokens ? (double)game.Store.Tokens : Inventory.totalCredits)) return;
        Spend(SecondsToOpenAndClose + SecondsToRead);
        if (!bundle.IsActive()) return;
        Store.BuyBundle(bundle);
        if (isForTokens) game.Pay();
        AnswerWindows();
        if (isForTokens) Note(Happening.Product, bundle.bundleId);
    }

    void TurnAllIntoGold()
    {
        foreach (var pack in (string[])["creditpack1", "creditpack0"]) Buy(pack);
        while (true)
        {
            var crate = Store.GetChestOffer(BonusType.GoldChest, bundle: false);
            if (Inventory.totalCredits < (double)crate.Price) return;
            Spend(SecondsToRead);
            Store.BuyChests(BonusType.GoldChest, bundle: false, crate);
            OpenChests();
            nextVisit = Now;
        }
    }
}
