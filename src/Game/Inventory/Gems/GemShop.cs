namespace Vorniks;

/// <summary>What the two ways to buy a better gem have in common.</summary>
static class GemShop
{
    public static bool RefusesInBossHunt() => Scene.RefusesInBossHunt("CANNOT_FUSE_GEMS");

    public static void Refuse(string textKey, params object[] arguments) =>
        GoldPurchase.Refuse("FUSE", Locale.GetString(textKey, arguments));

    /// <param name="location">What the store reports as the way to it.</param>
    public static void Buy(Func<double?> cost, Action buy, string location) =>
        new GoldPurchase("FUSE", "gemUpgrade", cost, buy, () => InventoryScreen.Instance.ShowCredits(location)).Begin();
}
