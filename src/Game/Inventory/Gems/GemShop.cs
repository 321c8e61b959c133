namespace Vorniks;

/// <summary>The code shared by the two ways to buy a better gem: the fuse machine and the tooltip.</summary>
static class GemShop
{
    public static bool RefusesInBossHunt() => Scene.RefusesInBossHunt("CANNOT_FUSE_GEMS");

    public static void Refuse(string textKey, params object[] arguments) =>
        GoldPurchase.Refuse("FUSE", Locale.GetString(textKey, arguments));

    /// <param name="location">Where the player came from, if the purchase leads to the store; for analytics.</param>
    public static void Buy(Func<double?> cost, Action buy, string location) =>
        new GoldPurchase("FUSE", "gemUpgrade", cost, buy, () => InventoryScreen.Instance.ShowCredits(location)).Begin();
}
