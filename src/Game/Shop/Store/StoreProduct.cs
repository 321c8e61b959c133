namespace Vorniks;

public readonly record struct StoreProduct(
    string id, string localizedTitle, string localizedDescription, string formattedPrice, string currency, float price);
