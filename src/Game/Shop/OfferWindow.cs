namespace Vorniks;

/// <summary>A special offer. It does not open yet.</summary>
public sealed class OfferWindow : ModalWindow
{
    public string productKey = "";

    public void Show() => Hide();
    public void Hide() => GameplayScene.Instance.DestroyModalWindow(this);

    [Template("Hud/Offers/StarterOffer")]
    [Template("Hud/Offers/ArenaOffer")]
    [Template("Hud/Offers/TierOffer2")]
    [Template("Hud/Offers/TierOffer3")]
    [Template("Hud/Offers/TierOffer4")]
    [Template("Hud/Offers/XMassOffer")]
    static Widget Layout(OfferWindow screen) => new();
}
