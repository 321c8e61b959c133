namespace Vorniks;

/// <summary>Offers to pay for missing gold with credits, for <see cref="GoldPurchase"/>.</summary>
public sealed class UpdateWithCredits : ShortfallWindow
{
    public void Show(double priceDifference, Action<bool> handler) =>
        Ask("SPEND_CREDITS", priceDifference, Game.GetCreditsEquivalentForGoldAmount(priceDifference), handler);

    [Template("Hud/UpdateWithCredits")]
    static Widget Layout(UpdateWithCredits window) => window.Question("NOT_ENOUGH_GOLD_TITLE", Theme.Coin);
}
