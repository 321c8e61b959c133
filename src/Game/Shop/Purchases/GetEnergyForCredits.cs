namespace Vorniks;

/// <summary>Offers to pay for missing energy with credits, for <see cref="ArtefactDetails"/>.</summary>
public sealed class GetEnergyForCredits : ShortfallWindow
{
    public void Show(double priceDifference, Action<bool> handler) => Ask(
        "SPEND_CREDITS_FOR_ENERGY", priceDifference, Game.GetCreditsEquivalentForEnergyAmount(priceDifference), handler);

    [Template("Hud/GetEnergyForCredits")]
    static Widget Layout(GetEnergyForCredits window) => window.Question("NOT_ENOUGH_ENERGY_TITLE", "hud/energy");
}
