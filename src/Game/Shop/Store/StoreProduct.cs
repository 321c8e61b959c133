namespace Vorniks;

/// <summary>What the platform's store says about a product. An unknown product is the empty record.</summary>
/// <param name="formattedPrice">With its currency sign.</param>
/// <param name="currency">The ISO code.</param>
public readonly record struct StoreProduct(
    string id, string? localizedTitle, string? localizedDescription, string? formattedPrice, string currency, float price);
