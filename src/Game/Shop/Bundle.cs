namespace Vorniks;

/// <summary>Three rewards at one price, for a limited time.</summary>
public sealed class Bundle
{
    public string bundleId = "", localePrefix = "", storeProductId = "";
    public int priceCredits, vipPoints, nbPurchases, maxPurchases;
    public DateTime activationDate;
    public TimeSpan duration;

    /// <summary>It can never be activated again.</summary>
    public bool isExpired;

    public readonly BonusObject?[] items = new BonusObject?[3];

    /// <summary>Nothing takes the place of an item that the player owns yet.</summary>
    public BonusObject?[] SafeGetItems() => items;
}
