namespace Vorniks;

/// <summary>Offers energy for credits. It does not open yet.</summary>
public sealed class GetEnergyForCredits : ModalWindow
{
    [Template("Hud/GetEnergyForCredits")]
    static Widget Layout(GetEnergyForCredits screen) => new();
}
