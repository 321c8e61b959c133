namespace Kestrune;

public enum ProductType { Consumable, NonConsumable, Subscription }

/// <summary>Something that the game sells, with its id in each store; those may be empty.</summary>
/// <param name="ReferenceName">Its name inside the game.</param>
public sealed record CrossPlatformProduct(
    ProductType ProductType, string ReferenceName, string IosId, string AndroidId, string AmazonId, string WindowsId, string SamsungId)
{
    public CrossPlatformProduct(string referenceName, string androidId, string iosId, ProductType type)
        : this(type, referenceName, iosId, androidId, "", "", "") { }
}

/// <summary>A product as the store describes it, in the player's language. One that was bought has its transaction too.</summary>
/// <param name="Id">The <see cref="CrossPlatformProduct.ReferenceName"/>.</param>
public sealed record Product(
    string Id, string StoreSpecificId, ProductType Type, string Title, string Description, string PriceText, string IsoCurrencyCode,
    decimal Price)
{
    public string TransactionId { get; init; } = "";

    /// <summary>A JSON object with "Store", "TransactionID" and "Payload".</summary>
    public string Receipt { get; init; } = "";

    /// <summary>What the game noted when it began the purchase. It is kept with it, also over a crash.</summary>
    public string Note { get; init; } = "";
}
