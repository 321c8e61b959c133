/*
 * Sells the store's boosts by rank, where the index into the boosts array is the rank that the
 * Store methods expect. The constructor builds one row and one buy button per rank, and Refresh
 * later writes the current prices into them. A tap leads through Offer to the confirmation window,
 * and the purchase runs from the window's answer. OnFrame touches nothing but the auto tap
 * countdown.
 */
namespace Vorniks;

/// <summary>The two boosts that are always for sale.</summary>
public sealed class BoostsPanel : StoreSection
{
    readonly (GoodsRow Row, CreditButton Button)[] boosts;
    readonly WaitNote autoTapTimeLeft = new("STORE_BOOST_RUNNING");
    /// <summary>
    /// Set by ForSale while the constructor runs. ShowAutoTap uses it without a null check, so one
    /// of the ranks must hold the auto tap boost.
    /// </summary>
    CreditButton autoTapButton = null!;

    public BoostsPanel() : base("STORE_BOOSTS", "shop/auto_tap_boost")
    {
        boosts = [.. Enumerable.Range(0, Store.GetBoostNumber()).Select(ForSale)];
        AddRow([.. boosts.Select(boost => boost.Row)]);
    }

    public override void Refresh()
    {
        for (var rank = 0; rank < boosts.Length; rank++)
        {
            var (row, button) = boosts[rank];
            var type = Store.GetCurrentBoostAtRank(rank).bonusType;
            button.Show(Store.GetBoostCostAtRank(rank));
            row.ShowBundle(Store.GetBundleAmountForBonus(type), (int)Store.GetBoostBundleCostAtRank(rank),
                type == BonusType.AutoTapBoost ? "BUNDLE_HOURS" : "BUNDLE_TEXT");
        }

        ShowAutoTap();
    }

    protected override void OnFrame(float seconds) => ShowAutoTap();

    void ShowAutoTap()
    {
        autoTapTimeLeft.Active = Inventory.AutoTapBoostActive;
        // The button and the countdown exclude each other, so the boost can't be bought from here
        // while it is running.
        autoTapButton.Active = !autoTapTimeLeft.Active;
        autoTapTimeLeft.Left = Clock.Until(Inventory.autoTapBoostExpiryDate);
    }

    (GoodsRow, CreditButton) ForSale(int rank)
    {
        var boost = Store.GetCurrentBoostAtRank(rank);
        var button = new CreditButton { Name = $"Buy {boost.bonusType}", Pressed = () => Offer(rank) };
        var isAutoTap = boost.bonusType == BonusType.AutoTapBoost;
        if (isAutoTap) autoTapButton = button;
        var row = new GoodsRow(Graphics.GetBonusSprite(boost), null, isAutoTap ? [button, autoTapTimeLeft] : [button]);
        row.Title.Compose(() => CommonUtils.GetBonusObjectNameLocalized(boost, includeNumber: true));
        return (row, button);
    }

    void Offer(int rank)
    {
        Sound.PlayInterfaceTapSound();
        var boost = Store.GetCurrentBoostAtRank(rank);
        // Stops before the question is asked, because with no ability unlocked the player would
        // pay for a reset that does nothing.
        if (boost.bonusType == BonusType.ResetAbilityTimers && !Scene.abilityBar.IsAnyAbilityUnlocked())
        {
            Scene.ShowInfo("BONUS_TIMERS_RESET", "NOTHING_TO_RESET");
            return;
        }

        var window = Scene.bonusConfirmation;
        // Both prices are read before the question and captured by the answer, so the amount
        // passed on is the one the window was given. The bundle choice, in contrast, is read at
        // the answer, because the player makes it in the window.
        var price = Store.GetBoostCostAtRank(rank);
        var bundlePrice = Store.GetBoostBundleCostAtRank(rank);
        window.ShowForBonusObject(boost, price, bundlePrice, ConfirmationWindow.OnYes(() =>
        {
            if (Store.BuyBoostAtRank(rank, window.bundleChosen, window.bundleChosen ? bundlePrice : price))
                boosts[rank].Row.Picture.Pop(1.5f);
        }), showBuyButton: true);
    }
}
