namespace Vorniks;

/// <summary>What the two ways to make a better gem have in common: the fuse machine and the gem tooltip.</summary>
static class GemShop
{
    public static bool RefusesInBossHunt() => Scene.RefusesInBossHunt("CANNOT_FUSE_GEMS");

    public static void Refuse(string textKey, params object[] arguments) =>
        GoldPurchase.Refuse("FUSE", Locale.GetString(textKey, arguments));

    /// <param name="location">What analytics report as the player's starting point, if the purchase leads to the store.</param>
    public static void Buy(Func<double?> cost, Action buy, string location) =>
        new GoldPurchase("FUSE", "gemUpgrade", cost, buy, () => InventoryScreen.Instance.ShowCredits(location)).Begin();
}
