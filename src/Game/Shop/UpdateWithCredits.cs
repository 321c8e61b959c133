namespace Vorniks;

/// <summary>Offers to pay missing gold with credits. It does not open yet.</summary>
public sealed class UpdateWithCredits : ModalWindow
{
    [Template("Hud/UpdateWithCredits")]
    static Widget Layout(UpdateWithCredits screen) => new();
}
