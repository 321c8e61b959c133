namespace Vorniks;

/// <summary>A product as the platform's store describes it. For an unknown product, all fields are empty.</summary>
/// <param name="formattedPrice">The price with its currency sign.</param>
/// <param name="currency">The ISO code.</param>
public readonly record struct StoreProduct(
    string id, string? localizedTitle, string? localizedDescription, string? formattedPrice, string currency, float price);
