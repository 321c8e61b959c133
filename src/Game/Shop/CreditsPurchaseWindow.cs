namespace Vorniks;

/// <summary>Offers packs of credits. It does not open yet.</summary>
public sealed class CreditsPurchaseWindow : ModalWindow
{
    [Template("Hud/CreditsPurchaseWindow")]
    static Widget Layout(CreditsPurchaseWindow screen) => new();
}
