/*
 * Registers the default values for bundles, credit packs, daily offers and ads, and keeps each
 * group in a property that is null until DefineOfferGroups has run. Bundle Config also steers
 * GetBundleParameter, which takes from it how many slots of each kind are in use.
 */
namespace Vorniks;

// Defaults: promotions, daily specials and ads.
partial class LeanplumManager
{
    public LiveVariable? AdReporting { get; private set; }
    public LiveVariable? BundleConfig { get; private set; }
    public LiveVariable? BundleReduction { get; private set; }
    public LiveVariable? CreditPacksOffers { get; private set; }
    public LiveVariable? DailyAdsTimes { get; private set; }
    public LiveVariable? DailySpecialOffers { get; private set; }
    public LiveVariable? HunterPack { get; private set; }
    public LiveVariable? XmassPack { get; private set; }

    void DefineOfferGroups()
    {
        AdReporting = Define("Ad Reporting", ("ad_limit", 25), ("day_limit", 7), ("killswitch", true));

        // These counts match the lengths of the two slot tables. Raise them together with a table,
        // or its new last slots stay out of reach.
        BundleConfig = Define("Bundle Config", ("numberOfAutoBundleSlots", 19), ("numberOfBundleSlots", 15));
        BundleReduction = Define("Bundle Reduction", ("show_percent_reduction", false));

        // Each pack is replaced during the promotion by the product that is named here.
        CreditPacksOffers = Define("Credit Packs Offers",
            ("creditpack0", "creditpack0_50"), ("creditpack1", "creditpack1_40"), ("creditpack2", "creditpack2_20"),
            ("creditpack3", "creditpack3_30"), ("creditpack4", "creditpack4_30"), ("creditpack5", "creditpack5_30"),
            ("ends", "2017_12_16_17_10_00"), ("isEnabled", false), ("monthlycard", "monthlycard_20"),
            ("promotion_id", "christmas"), ("purchaseCount", 1));

        DailyAdsTimes = Define("Daily Ads Times", ("refresh_time", 240), ("time_1", 10), ("time_2", 20), ("time_3", 30));

        // Without live values, OwnValues sets offerCount to 3.
        DailySpecialOffers = Define("Daily Special Offers", ("offerCount", 6), ("refreshCreditCost", 25), ("refreshIntervalHours", 8));

        // Both packs use the key packID. OwnValues goes by key alone, so an entry for packID there
        // would replace both.
        HunterPack = Define("Hunter Pack", ("packID", "hunterpack5"), ("valueMultiplier", 2));
        XmassPack = Define("Christmas Pack", ("enabled", false), ("packID", "xmasspack"));
    }
}
