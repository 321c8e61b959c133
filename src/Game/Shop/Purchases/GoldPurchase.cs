namespace Vorniks;

/// <summary>Something that costs gold, where credits may make up for what is missing.</summary>
/// <param name="titleKey">Heads the message that says how much is missing.</param>
/// <param name="analyticsId">What the credits were spent on.</param>
/// <param name="cost">Asked again after every question. Null: the thing is no longer to be had.</param>
/// <param name="buy">Takes the gold itself; there is enough by then.</param>
/// <param name="visitStore">The player lacks the credits too, and wants to buy some.</param>
sealed class GoldPurchase(string titleKey, string analyticsId, Func<double?> cost, Action buy, Action visitStore)
{
    /// <summary>Tells the player why not.</summary>
    public static void Refuse(string titleKey, string message)
    {
        Scene.confirmationWindow.ShowWithTitle(Locale.GetString(titleKey), message, infoOnly: true);
        Sound.PlayInterfaceErrorSound();
    }

    public void Begin() => Attempt(agreed: null);

    /// <param name="agreed">The credits to which the player has said YES. A price that has risen meanwhile is not paid.</param>
    void Attempt(double? agreed)
    {
        if (cost() is not { } gold) return;
        var missing = gold - Inventory.totalGold;
        if (missing <= 0)
        {
            buy();
            return;
        }

        var credits = Math.Truncate(Game.GetCreditsEquivalentForGoldAmount(missing));
        if (credits <= 0) Refuse(titleKey, Locale.GetString("NEED_MORE_GOLD", CommonUtils.FormatNumber(missing, roundSmallNumbers: true)));
        else if (agreed == null)
        {
            Sound.PlayInterfaceTapSound();
            Scene.updateWithCredits.Show(missing, ConfirmationWindow.OnYes(() => Attempt(credits)));
        }
        else if (credits > agreed) Sound.PlayInterfaceErrorSound();
        else if (credits > Inventory.totalCredits) Scene.OfferCredits(visitStore);
        else BuyWithCredits(gold, credits);
    }

    void BuyWithCredits(double gold, double credits)
    {
        // Set, not added: the sum could be rounded to a hair below the price, and the credits would be gone for nothing.
        Inventory.totalGold = gold;
        Inventory.totalCredits -= credits;
        Analytics.SendCreditsSpendEvent((long)credits, "upgradeWithCredits", analyticsId, "inventory", 1, 0);
        buy();
    }
}
