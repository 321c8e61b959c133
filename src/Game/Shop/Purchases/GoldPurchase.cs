namespace Vorniks;

/// <summary>A purchase for gold. If the player has too little gold, credits can pay for the rest.</summary>
/// <param name="titleKey">The title of the message that says how much gold is missing.</param>
/// <param name="analyticsId">The name under which analytics reports what the credits were spent on.</param>
/// <param name="cost">The price in gold, checked again after every question. Null if the goods are no longer available.</param>
/// <param name="buy">Makes the purchase and takes the gold. It is only called when the player has enough.</param>
/// <param name="visitStore">Called if the player also has too few credits, and wants to buy more.</param>
sealed class GoldPurchase(string titleKey, string analyticsId, Func<double?> cost, Action buy, Action visitStore)
{
    /// <summary>Tells the player why the purchase is not possible.</summary>
    public static void Refuse(string titleKey, string message)
    {
        Scene.confirmationWindow.ShowWithTitle(Locale.GetString(titleKey), message, infoOnly: true);
        Sound.PlayInterfaceErrorSound();
    }

    public void Begin() => Attempt(agreed: null);

    /// <param name="agreed">The credits that the player has agreed to pay. If the price has risen since, nothing is bought.</param>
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
        // Sets the gold to the exact price instead of adding the missing amount. The sum could be rounded to slightly less than the price,
        // and the credits would be lost for nothing.
        Inventory.totalGold = gold;
        Inventory.totalCredits -= credits;
        Analytics.SendCreditsSpendEvent((long)credits, "upgradeWithCredits", analyticsId, "inventory", 1, 0);
        buy();
    }
}
