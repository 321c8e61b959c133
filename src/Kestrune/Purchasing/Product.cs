namespace Kestrune;

public enum ProductType { Consumable, NonConsumable, Subscription }

/// <summary>Something that the game sells, with its id in each store. An id may be empty.</summary>
/// <param name="ReferenceName">The product's name inside the game.</param>
public sealed record CrossPlatformProduct(
    ProductType ProductType, string ReferenceName, string IosId, string AndroidId, string AmazonId, string WindowsId, string SamsungId)
{
    public CrossPlatformProduct(string referenceName, string androidId, string iosId, ProductType type)
        : this(type, referenceName, iosId, androidId, "", "", "") { }
}

/// <summary>A product as the store describes it, in the player's language. After a purchase, it also has the transaction.</summary>
/// <param name="Id">The <see cref="CrossPlatformProduct.ReferenceName"/>.</param>
public sealed record Product(
    string Id, string StoreSpecificId, ProductType Type, string Title, string Description, string PriceText, string IsoCurrencyCode,
    decimal Price)
{
    public string TransactionId { get; init; } = "";

    /// <summary>A JSON object with "Store", "TransactionID" and "Payload".</summary>
    public string Receipt { get; init; } = "";

    /// <summary>A note that the game attached when it started the purchase. It is stored with the purchase, and survives a crash.</summary>
    public string Note { get; init; } = "";
}
