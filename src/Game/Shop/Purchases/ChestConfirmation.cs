namespace Vorniks;

/// <summary>Offers mystery or legendary chests.</summary>
public sealed class ChestConfirmation : BuyConfirmation
{
    Picture chest = null!;
    Label odds = null!;

    public void Show(Action<bool>? handler, BonusType chestType)
    {
        if (IsModalWindowActive()) return;
        var store = StoreManager.Instance;
        var mayHoldLegend = chestType == BonusType.LegendaryChest && !InventoryManager.Instance.IsAllGearLegendary;
        var (title, description, price, bundlePrice, count) = chestType == BonusType.LegendaryChest
            ? ("LEGENDARY_CHEST", mayHoldLegend ? "LEGENDARY_CHEST_BUNDLE_DESCRIPTION" : "MYSTERY_CHEST_DESCRIPTION",
                store.legendaryChestCost, store.legendaryChestBundleCost, store.legendaryChestBundleNumber)
            : ("MYSTERY_CHEST", "MYSTERY_CHEST_DESCRIPTION",
                store.mysteryChestCost, store.mysteryChestBundleCost, store.mysteryChestBundleNumber);
        textTitle.Key = title;
        textContents.Bind(description, count);
        odds.Active = mayHoldLegend;
        odds.Bind("LEGENDARY_CHEST_ODDS", BonusManager.Instance.LegendaryChance);
        buyBundleButton.Label.Bind("BUY_MULTIPLE", count);
        chest.Sprite = GraphicsManager.Instance.GetBonusSprite(chestType);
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
