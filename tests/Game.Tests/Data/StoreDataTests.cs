namespace Vorniks.Tests;

public sealed class StoreDataTests : DataTest
{
    DataTable Products => Read(Design + "inAppProducts");

    [Fact]
    public void Only_credit_packs_give_credits_and_on_sale_the_same()
    {
        ExpectUnique(Products, "productName");
        Products.ExpectAll("product", Products.Column("productName"), Known("products"));
        Products.ExpectWholes("vipPoints");
        foreach (var row in Products)
        {
            row.ExpectKnown("answer for Consumable", row["Consumable"], ["Yes", "No"]);
            var isPack = row.Id.StartsWith("creditpack") || row.Id.StartsWith("monthlycard");
            row.Expect(row.Whole("credits") > 0 == isPack, "a credit pack needs credits, and in anything else they replace the goods");
            if (AtFullPrice(Products, row) is { } full)
                row.Expect(row["credits"] == full["credits"] && row["vipPoints"] == full["vipPoints"], $"it differs from {full.Id}");
        }
    }

    [Fact]
    public void Prices_and_discounts_are_what_they_say()
    {
        var prices = Read("Services/products");
        prices.ExpectExactly("productName", Products.Column("productName"));
        foreach (var row in prices)
        {
            row.Text("description");
            row.Expect(row.Text("title").Length <= 21, "the title has more than 21 letters");
            row.Expect(Resources.Exists(row.Text("picture")), "there is no such picture");
            row.Expect(row.Number("tokens") >= 1 && row.Number("tokens") % 1 == 0, "the price is no whole number of tokens");
            if (AtFullPrice(prices, row) is not { } full) continue;
            var discount = (int)Math.Round((1 - row.Number("tokens") / full.Number("tokens")) * 100);
            row.Expect(discount - int.Parse(row.Id.Split('_')[1]) is 0 or 1, $"it is {discount} % cheaper than {full.Id}");
        }
    }

    [Fact]
    public void VIP_levels_give_every_perk()
    {
        var levels = Read(Inventory + "vip");
        levels.ExpectCounting("vipLevel", 1);
        levels.ExpectRising("unlockRequirement");
        Dictionary<string, int> firstLevels = [];
        foreach (var row in levels)
            foreach (var number in Numbered("", 2).Where(number => row["rewardType_" + number] != ""))
            {
                var (kind, amount) = (row["rewardType_" + number], row.Whole("rewardNumber_" + number));
                firstLevels.TryAdd(kind, row.Whole("vipLevel"));
                row.ExpectKnown("reward", kind, [.. Known("vip perks"), "equipment", "artefact", "portrait"]);
                var item = ExpectItem(row, kind, row["rewardId_" + number]);
                if (kind == "equipment") row.Expect(item?["premium"] != "0", $"{item?.Id} is not premium");
                if (kind == "idle_gold_perm") row.Expect(amount % 100 == 0, "idle_gold_perm goes in steps of 100");
            }
        levels.ExpectAll("perk", firstLevels.Keys, Known("vip perks"));
        levels.Expect(firstLevels.GetValueOrDefault("skip_ads_perm") == 1, "a hint promises skip_ads_perm at level 1");
        levels.Expect(firstLevels.GetValueOrDefault("idle_gold_perm") == 2, "a hint promises idle_gold_perm at level 2");
    }

    /// <summary>Returns the product that is on sale, such as "creditpack1" for "creditpack1_40"; null if the row is not a sale.</summary>
    static DataRow? AtFullPrice(DataTable table, DataRow sale) => table.FirstOrDefault(row => sale.Id.StartsWith(row.Id + "_"));
}
