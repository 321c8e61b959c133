namespace Vorniks;

/// <summary>A purchase for credits. The price is a whole number, as on the button, and is checked again after every question.</summary>
/// <param name="price">Returns null if the goods are no longer available.</param>
/// <param name="grant">Gives the goods, reports the purchase and saves. It is passed the price, which has already been taken.</param>
/// <param name="visitStore">Called if the player has too few credits and wants to buy more.</param>
sealed class CreditPurchase(Func<double?> price, Action<double> grant, Action visitStore)
{
    /// <summary>Pays at once, without a question, for buttons that show the price themselves.</summary>
    /// <returns>Whether the purchase was made.</returns>
    public bool Buy() => Buy(agreed: double.PositiveInfinity);

    /// <summary>Asks the player first. If the price has risen by the time the player agrees, nothing is bought.</summary>
    /// <param name="ask">Shows the question with this price, and passes the answer to the handler.</param>
    public void Offer(Action<double, Action<bool>> ask)
    {
        if (price() is { } offered) ask(offered, ConfirmationWindow.OnYes(() => Buy(offered)));
    }

    bool Buy(double agreed)
    {
        if (price() is not { } asked || !(asked >= 0 && asked <= agreed))
        {
            Sound.PlayInterfaceErrorSound();
            return false;
        }
        var credits = Math.Truncate(asked);
        if (!Inventory.CanPay(credits))
        {
            Scene.OfferCredits(visitStore);
            return false;
        }
        Inventory.totalCredits -= credits;
        grant(credits);
        return true;
    }
}
