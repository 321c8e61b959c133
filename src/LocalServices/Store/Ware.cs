using System.Globalization;

namespace Vorniks.LocalServices;

/// <summary>A product of the local store: one row of assets/Services/products.csv.</summary>
/// <param name="Title">In English, like the description. Translations have the keys "product/NAME/title" and "…/description".</param>
/// <param name="Description">{0} is replaced by the number of credits that the product brings.</param>
public sealed record Ware(string Name, string Title, string Description, string Picture, int Tokens)
{
    /// <summary>The currency code that is reserved for tests.</summary>
    const string Currency = "XTS";

    public static IEnumerable<Ware> All => CSVLoader.LoadMultiple("Services/products").Select(row => new Ware(
        row.StringValue("productName"), row.StringValue("title"), row.StringValue("description"), row.StringValue("picture"),
        row.IntValue("tokens")));

    /// <summary>Describes the product as it is for this player now: a VIP gets more credits.</summary>
    public Product Describe(CrossPlatformProduct declared) => new(
        Name, declared.AndroidId, declared.ProductType, Translated("title") ?? Title,
        string.Format(CultureInfo.InvariantCulture, Translated("description") ?? Description,
            Locale.NumberText(Store.GetCreditsAmountForCreditsPack(Name))),
        Tokens == 1 ? Locale.GetString("TILL_ONE_TOKEN") : Locale.GetString("TILL_TOKENS", Tokens), Currency, Tokens);

    string? Translated(string part) => Texts.Table?.Find($"product/{Name}/{part}");
}
