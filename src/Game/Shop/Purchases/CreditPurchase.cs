namespace Vorniks;

/// <summary>Something that costs credits, whole ones as its button says. Its price is asked again after every question.</summary>
/// <param name="price">Null: the thing is no longer to be had.</param>
/// <param name="grant">Is told what was paid. It gives the goods, reports them and saves; the credits are already taken.</param>
/// <param name="visitStore">The player lacks the credits, and wants to buy some.</param>
sealed class CreditPurchase(Func<double?> price, Action<double> grant, Action visitStore)
{
    /// <summary>Pays at once, for a button that shows the price itself.</summary>
    /// <returns>Whether it was bought.</returns>
    public bool Buy() => Buy(agreed: double.PositiveInfinity);

    /// <summary>Asks first. A price that has risen by the time of the YES is not paid.</summary>
    /// <param name="ask">Shows the question with this price, and hands the answer to the handler.</param>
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
