namespace Vorniks;

/// <summary>Offers mystery or legendary chests.</summary>
public sealed class ChestConfirmation : BuyConfirmation
{
    Picture chest = null!;
    Label odds = null!;

    public void Show(Action<bool>? handler, BonusType chestType)
    {
        if (IsModalWindowActive()) return;
        var mayHoldLegend = chestType == BonusType.LegendaryChest && !Inventory.IsAllGearLegendary;
        var (title, description, price, bundlePrice, count) = chestType == BonusType.LegendaryChest
            ? ("LEGENDARY_CHEST", mayHoldLegend ? "LEGENDARY_CHEST_BUNDLE_DESCRIPTION" : "MYSTERY_CHEST_DESCRIPTION",
                Store.legendaryChestCost, Store.legendaryChestBundleCost, Store.legendaryChestBundleNumber)
            : ("MYSTERY_CHEST", "MYSTERY_CHEST_DESCRIPTION",
                Store.mysteryChestCost, Store.mysteryChestBundleCost, Store.mysteryChestBundleNumber);
        textTitle.Key = title;
        textContents.Bind(description, count);
        odds.Active = mayHoldLegend;
        odds.Bind("LEGENDARY_CHEST_ODDS", Bonuses.LegendaryChance);
        buyBundleButton.Label.Bind("BUY_MULTIPLE", count);
        chest.Sprite = Graphics.GetBonusSprite(chestType);
        Offer(price, bundlePrice, handler);
    }

    [Template("Hud/ChestConfirmation")]
    static Widget Layout(ChestConfirmation window) => window.Dialog(
        "MYSTERY_CHEST",
        Showcase(window.chest = new() { Anchor = Anchor.Fill }),
        window.odds = new Paragraph { Colour = Theme.Highlight },
        window.Message(),
        window.BuyButtons());
}
