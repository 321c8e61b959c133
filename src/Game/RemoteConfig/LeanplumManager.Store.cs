/*
 * Registers what the store charges and hands out, so that the live service can override single
 * entries by key. DefineResources calls DefineStoreGroups, which stores each group returned by
 * Define in its property. GetCreditPackParameter, GetStoreParameter and GetVipAmount then read
 * from these properties. Credit Packs and VIP Points share the keys creditpack0 to creditpack5 and
 * monthlycard, so one key finds a pack's entry in either group.
 */
namespace Vorniks;

// Defaults: the store's prices and quantities, and the VIP points for purchases.
partial class LeanplumManager
{
    public LiveVariable? CreditPacks { get; private set; }
    public LiveVariable? MonthlyCardStorePosition { get; private set; }
    public LiveVariable? StoreParameters { get; private set; }
    public LiveVariable? VIPPoints { get; private set; }

    void DefineStoreGroups()
    {
        CreditPacks = Define("Credit Packs", [.. Numbered("creditpack", 0, [150, 500, 1200, 2700, 7500, 17500]), ("monthlycard", 200)]);

        MonthlyCardStorePosition = Define("Monthly Card Store Position", ("position", "bottom"));

        // A bundle's cost and its size are separate entries, and neither is derived from the
        // other. For example, 15 gold chests cost 1000 as a bundle, against 15 × 100 = 1500 one by
        // one.
        StoreParameters = Define("Store Parameters",
            ("abilitiesBundleCost", 350), ("abilitiesBundleNumber", 10),
            ("autoTapBundleCost", 400), ("autoTapBundleNumber", 24),
            ("gift_gold_price", 250), ("gift_gold_price_bundle", 1250),
            ("gift_mystery_price", 500), ("gift_mystery_price_bundle", 2500),
            ("gift_timer_price", 500), ("gift_timer_price_bundle", 2500),
            ("goldBoost2Xcost", 400), ("goldBoost4Xcost", 750),
            ("goldChestBundleCost", 1000), ("goldChestBundleNumber", 15), ("goldChestCost", 100),
            ("legendaryChestBundleCost", 1250), ("legendaryChestBundleNumber", 5), ("legendaryChestCost", 300),
            ("mysteryChestBundleCost", 1000), ("mysteryChestBundleNumber", 12), ("mysteryChestCost", 100));

        // The numbered runs start at different points: creditpack at 0, armortier, specialoffer
        // and weapontier at 1, offertier at 2. So the three offer values become offertier2 = 1000,
        // offertier3 = 1800 and offertier4 = 2300.
        VIPPoints = Define("VIP Points",
        [
            ("armorarena1", 400), .. Numbered("armortier", 1, [200, 700, 1300, 1800]),
            .. Numbered("creditpack", 0, [200, 500, 1500, 3000, 8000, 20000]),
            ("hunterpack2", 200), ("hunterpack3", 300), ("hunterpack5", 500),
            ("monthlycard", 2500),
            .. Numbered("offertier", 2, [1000, 1800, 2300]),
            .. Numbered("specialoffer", 1, [400, 600]),
            ("weaponarena1", 400), .. Numbered("weapontier", 1, [200, 700, 1300, 1800]),
            ("xmasspack", 1500),
        ]);
    }
}
