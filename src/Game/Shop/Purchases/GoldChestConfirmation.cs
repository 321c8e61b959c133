namespace Vorniks;

/// <summary>Offers gold chests, and shows how much gold one of them contains at the player's level.</summary>
public sealed class GoldChestConfirmation : BuyConfirmation
{
    PriceTag goldLabel = null!;

    public void Show(Action<bool>? handler)
    {
        if (IsModalWindowActive()) return;
        goldLabel.Value = Bonuses.GetGoldValueForChestType(BonusType.GoldChest);
        buyBundleButton.Label.Bind("BUY_MULTIPLE", Store.goldChestChestBundleNumber);
        Offer(Store.goldChestCost, Store.goldChestBundleCost, handler);
    }

    [Template("Hud/GoldChestConfirmation")]
    static Widget Layout(GoldChestConfirmation window) => window.Dialog("CRATE_OF_GOLD",
        Showcase(new(Graphics.GetBonusSprite(BonusType.GoldChest)) { Anchor = Anchor.Fill }),
        new Panel(Theme.Inset)
        {
            Gap = 0,
            Children = [window.Message("GOLD_CHEST_HOLDS"), window.goldLabel = new(Theme.Coin, Theme.BigNumber)],
        },
        window.BuyButtons());
}
