/*
 * Opens the till as samples, either directly with a given number of tokens or by way of a bundle
 * purchase.
 */
namespace Vorniks.LocalServices;

partial class PurchaseSheet
{
    [Sample("Outside: till", "creditpack1", 7)]
    [Sample("Outside: till, purse short", "creditpack5", 11)]
    [Sample("Outside: till, an offer", "offertier4", 1234)]
    static void AtTheTill(string name, int tokens)
    {
        A.Player().Plays();
        var ware = Shared.Get<LocalStore>().Shelf[name];
        // The tokens go straight to the sheet and the answer is dropped, so nothing is charged to
        // the purse.
        Show(ware.Describe(new(name, "", "", ProductType.Consumable)), ware.Picture, tokens, _ => { });
    }

    [Sample("Outside: till, a bundle")]
    static void Bundle(Headless game)
    {
        A.Player(level: 30).Plays(game);
        var bundle = Bundles.bundles.Find(bundle => bundle.storeProductId != "")!;
        Store.LaunchInAppPurchaseWithKey(bundle.storeProductId, bundle.bundleId);
        game.Play(seconds: 1);
    }
}
